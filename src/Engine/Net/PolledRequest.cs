using System.Net;

namespace Engine.Net;

/// <summary>A request under way. It runs on another thread; the game asks in each frame how far it has come.</summary>
public sealed class PolledRequest
{
    readonly CancellationTokenSource cancellation = new();
    readonly Task<Reply> reply;
    volatile float uploaded;

    internal PolledRequest(HttpClient client, HttpRequestMessage message, TimeSpan timeout)
    {
        cancellation.CancelAfter(timeout);
        reply = Task.Run(() => Send(client, message));
    }

    public bool IsDone => reply.IsCompleted;

    /// <summary>How much of the body has been sent, from 0 to 1.</summary>
    public float UploadProgress => uploaded;

    /// <summary>The HTTP status, or 0 as long as no server has answered.</summary>
    public int Status => IsDone ? reply.Result.Status : 0;

    /// <summary>What went wrong; none while it runs and after a success. Every status outside of 200 to 299 is an error.</summary>
    public string? Error => IsDone ? reply.Result.Error : null;

    /// <summary>The body of the answer, also of one with an error status.</summary>
    public string Text => IsDone ? reply.Result.Text : "";

    public void Cancel() => cancellation.Cancel();

    async Task<Reply> Send(HttpClient client, HttpRequestMessage message)
    {
        try
        {
            using var request = message;
            if (request.Content is { } body)
                request.Content = new ReportingContent(await body.ReadAsByteArrayAsync(), body, part => uploaded = part);
            using var response = await client.SendAsync(request, cancellation.Token);
            var status = (int)response.StatusCode;
            var text = await response.Content.ReadAsStringAsync(cancellation.Token);
            uploaded = 1;
            return new(status, text, response.IsSuccessStatusCode ? null : $"{status} {response.ReasonPhrase}");
        }
        catch (Exception error)
        {
            return new(0, "", error is OperationCanceledException ? "The request was cancelled or timed out." : error.Message);
        }
    }

    sealed record Reply(int Status, string Text, string? Error);

    /// <summary>A body that tells how much of it has been written.</summary>
    sealed class ReportingContent : HttpContent
    {
        const int ChunkSize = 16 << 10;

        readonly byte[] bytes;
        readonly Action<float> report;

        public ReportingContent(byte[] bytes, HttpContent original, Action<float> report)
        {
            (this.bytes, this.report) = (bytes, report);
            foreach (var (name, values) in original.Headers.NonValidated) Headers.TryAddWithoutValidation(name, values);
        }

        protected override Task SerializeToStreamAsync(Stream stream, TransportContext? context) =>
            SerializeToStreamAsync(stream, context, CancellationToken.None);

        protected override async Task SerializeToStreamAsync(Stream stream, TransportContext? context, CancellationToken cancellation)
        {
            for (var sent = 0; sent < bytes.Length;)
            {
                var chunk = bytes.AsMemory(sent, Math.Min(ChunkSize, bytes.Length - sent));
                await stream.WriteAsync(chunk, cancellation);
                sent += chunk.Length;
                report((float)sent / bytes.Length);
            }
        }

        protected override bool TryComputeLength(out long length)
        {
            length = bytes.Length;
            return true;
        }
    }
}
