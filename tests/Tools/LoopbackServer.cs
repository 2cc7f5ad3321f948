/*
 * Accepts TCP connections on a loopback port and speaks just enough HTTP to serve one request on
 * each. Accept hands a connection to Serve, which parses the request, queues it in Requests, then
 * waits for the text in Answer and writes it out. Tests choose that text through Answers or
 * Misbehave, before or while a request waits.
 */
using System.Collections.Concurrent;
using System.Net;
using System.Net.Sockets;
using System.Text;

namespace Tests;

/// <summary>A real HTTP server on this machine. It keeps every request as it came over the wire, and answers what it is told to.</summary>
sealed class LoopbackServer : IDisposable
{
    /// <summary>
    /// Port 0 lets the system pick a free one, so Address can only be built after Start.
    /// </summary>
    readonly TcpListener listener = new(IPAddress.Loopback, 0);
    readonly ConcurrentBag<TcpClient> clients = [];

    public LoopbackServer()
    {
        listener.Start();
        Address = $"http://{listener.LocalEndpoint}";
        _ = Task.Run(Accept);
    }

    public string Address { get; }

    public ConcurrentQueue<Request> Requests { get; } = [];

    /// <summary>The whole answer with its head. The server is silent until there is one.</summary>
    public TaskCompletionSource<string> Answer { get; set; } = new();

    public static string Http(string body, string status = "200 OK") =>
        $"HTTP/1.1 {status}\r\nConnection: close\r\nContent-Length: {Encoding.UTF8.GetByteCount(body)}\r\n\r\n{body}";

    public void Answers(string body, string status = "200 OK")
    {
        // A fresh source, as a result can be set only once. Requests already waiting stay with the
        // former one.
        Answer = new();
        Answer.SetResult(Http(body, status));
    }

    /// <summary>Goes wrong in one of the ways that servers do.</summary>
    public void Misbehave(string how)
    {
        if (how == "gone") listener.Stop();
        else if (how == "no http") Answer.SetResult("\0\u0001 what?\r\n\r\n");
        else if (how == "cut off") Answer.SetResult(Http("""{"result":"OK"}""")[..^4]);
        else if (how == "endless") Answers(new string('x', 5 << 20));
        else if (how == "error page") Answers("<html>Oh no</html>", "500 Internal Server Error");
        else if (how == "redirect") Answers("", $"307 Temporary Redirect\r\nLocation: {Address}/elsewhere");
        else if (how != "silent") Answers(how);
    }

    public void Dispose()
    {
        listener.Stop();
        foreach (var client in clients) client.Dispose();
    }

    async Task Accept()
    {
        while (true) _ = Serve(await listener.AcceptTcpClientAsync());
    }

    async Task Serve(TcpClient client)
    {
        clients.Add(client);
        using var stream = client.GetStream();
        // Latin1 turns each byte into one char, so Content-Length, which counts bytes, fits the
        // char buffer. The body is decoded as UTF-8 afterwards.
        var reader = new StreamReader(stream, Encoding.Latin1, detectEncodingFromByteOrderMarks: false);
        var line = await reader.ReadLineAsync();
        var headers = new Dictionary<string, string>();
        while ((await reader.ReadLineAsync())?.Split(": ", 2) is [var name, var value]) headers[name] = value;
        var body = new char[int.Parse(headers.GetValueOrDefault("Content-Length", "0"))];
        if (body.Length > 0) await reader.ReadBlockAsync(body);

        // Taken before the request is queued, so that a test which sees it and then replaces
        // Answer doesn't change this reply.
        var answer = Answer.Task;
        Requests.Enqueue(new(line!.Replace(" HTTP/1.1", ""), headers, Encoding.UTF8.GetString(Encoding.Latin1.GetBytes(body))));
        await stream.WriteAsync(Encoding.UTF8.GetBytes(await answer));
    }

    /// <param name="Line">Method and path.</param>
    public sealed record Request(string Line, Dictionary<string, string> Headers, string Body);
}
