using Engine.Scene;

namespace Engine.Net;

/// <summary>Sends HTTP requests without holding up the frame. Certificates are checked, and redirects are not followed.</summary>
/// <param name="handler">What carries the requests; tests put their own server here.</param>
public sealed class Web(HttpMessageHandler handler) : WorldService
{
    const int LongestReply = 4 << 20;

    static readonly Lazy<SocketsHttpHandler> network = new(() => new() { AllowAutoRedirect = false, UseCookies = false });

    readonly HttpClient client = new(handler, disposeHandler: false)
    {
        Timeout = Timeout.InfiniteTimeSpan,     // each request has its own
        MaxResponseContentBufferSize = LongestReply,
    };

    public Web() : this(network.Value) { }

    /// <summary>Begins to send. Whatever goes wrong from here on becomes the request's error.</summary>
    public PolledRequest Send(HttpRequestMessage message, float timeoutSeconds = 30) =>
        new(client, message, TimeSpan.FromSeconds(timeoutSeconds));
}
