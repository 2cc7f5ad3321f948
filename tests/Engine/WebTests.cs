/*
 * Tests Web without a network: Server stands in as the message handler and passes each request to
 * a delegate that makes up the answer. Post sends a text through it and blocks until the
 * PolledRequest is done, so the tests can read status, error and text at once.
 */
using System.Net;
using Engine.Net;

namespace Tests;

public sealed class WebTests
{
    sealed class Server(Func<HttpRequestMessage, CancellationToken, Task<HttpResponseMessage>> answer) : HttpMessageHandler
    {
        protected override Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation) =>
            answer(request, cancellation);
    }

    static PolledRequest Post(Server server, float timeout = 30)
    {
        var request = new Web(server).Send(new(HttpMethod.Post, "https://example.org/") { Content = new StringContent("hello") }, timeout);
        // Gives up after 30 seconds, so a request that never finishes fails the test instead of
        // hanging it.
        Assert.True(SpinWait.SpinUntil(() => request.IsDone, TimeSpan.FromSeconds(30)));
        return request;
    }

    [Theory]
    [InlineData(200, null)]
    [InlineData(302, "302 Found")]
    [InlineData(404, "404 Not Found")]
    public void The_answer_can_be_read_whatever_its_status(int status, string? error)
    {
        // The answer repeats the media type and body it was sent, so Text proves both directions.
        // The redirect is not followed but reported as an error, and its text stays readable.
        var request = Post(new(async (sent, cancellation) => new((HttpStatusCode)status)
        {
            Content = new StringContent(
                $"{sent.Content!.Headers.ContentType!.MediaType} {await sent.Content.ReadAsStringAsync(cancellation)}"),
        }));
        Assert.Equal((status, error, "text/plain hello", 1f), (request.Status, request.Error, request.Text, request.UploadProgress));
    }

    [Fact]
    public void No_connection_and_no_answer_are_errors()
    {
        Assert.Equal("unplugged", Post(new((_, _) => throw new HttpRequestException("unplugged"))).Error);
        // This task never completes by itself. Only the cancellation token ends the wait, so the
        // timeout must reach the handler through it.
        var silent = new Server((_, cancellation) => new TaskCompletionSource<HttpResponseMessage>().Task.WaitAsync(cancellation));
        Assert.Contains("timed out", Post(silent, timeout: .01f).Error);
    }
}
