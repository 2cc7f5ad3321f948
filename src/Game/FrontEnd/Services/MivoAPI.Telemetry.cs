/*
 * Collects telemetry events and posts them as one batch, dropping them only once the reply's
 * result is "OK". Telemetry queues an event; a countdown in UpdateTelemetrySend, or a forced call,
 * starts TelemetrySend, which polls the request each frame and hands it to EndTelemetrySend. The
 * queue in memory leads: LoadTelemetry fills it at construction, and each later change is followed
 * by SaveTelemetry.
 */
using System.Globalization;
using System.Text.Json;
using Engine.Net;
using Engine.Scene;
using Engine.Time;

namespace MIVO;

// Events wait in the preferences, also from one evening to the next, until the service has accepted them.
// Unless the settings ask for telemetry, nothing is queued and nothing is sent.
public sealed partial class MivoAPI
{
    const string DataKey = "telemetryData", VersionKey = "telemetryVersion";
    const float TelemetrySyncTime = 60;

    readonly List<QueuedEvent> queue = [];
    float telemetryTimer = TelemetrySyncTime;

    /// <summary>
    /// The callback runs only with forceUpdate, and tells that the attempt has ended, not that it
    /// succeeded: it also follows a refusal or a missing address.
    /// </summary>
    public void Telemetry(string eventName, IEnumerable<(string Key, string Value)> keyValuePairs,
        bool forceUpdate, Action? onTelemetrySent)
    {
        if (settings.TelemetryAddress() != null)
        {
            // Serialized at once, so the caller's pairs are read now. Each pair becomes an object
            // of its own: a=1, b=2 gives [{"a":"1"},{"b":"2"}].
            queue.Add(new(version, JsonSerializer.SerializeToElement(new
            {
                timestamp = new DateTimeOffset(updateObject.World.Clock.Now).ToString("o", CultureInfo.InvariantCulture),
                @event = eventName,
                key_values = keyValuePairs.Select(pair => new Dictionary<string, string> { [pair.Key] = pair.Value }),
            })));
            SaveTelemetry();
        }
        if (!forceUpdate) return;
        // A forced send restarts the countdown, so the timed one comes a full interval later.
        telemetryTimer = TelemetrySyncTime;
        updateObject.Run(TelemetrySend(onTelemetrySent));
    }

    /// <summary>Once in each frame.</summary>
    public void UpdateTelemetrySend()
    {
        telemetryTimer -= updateObject.World.Clock.FrameTime;
        if (telemetryTimer > 0) return;
        telemetryTimer = TelemetrySyncTime;
        if (queue.Count > 0) updateObject.Run(TelemetrySend(null));
    }

    public IEnumerator<Wait> TelemetrySend(Action? onTelemetrySend)
    {
        if (settings.TelemetryAddress() is { } endpoint)
        {
            // Taken before the first wait, as is the batch, so both hold the same events.
            var sent = queue.ToArray();
            Log.Info($"Sending telemetry: {sent.Length} events");
            var request = Send($"{endpoint}/v2{Sandbox}/{GamePath}", Json, Batch());
            do yield return Wait.Frame;
            while (!request.IsDone);
            EndTelemetrySend(request, sent);
        }
        onTelemetrySend?.Invoke();
    }

    /// <summary>The missing letter in "acount", and the array inside a string, are what the service expects.</summary>
    string Batch() => MivoJson.Write(new
    {
        meta = new
        {
            tessarin_acount_id = TessarinID,
            universe,
            user_id = universeID,
            application_session_id = sessionGUID,
            application_version = Preferences[VersionKey] ?? "",
        },
        data = queue.Select(queued => queued.Record),
    });

    /// <summary>Only what was sent leaves the queue: more may have come meanwhile.</summary>
    void EndTelemetrySend(PolledRequest request, QueuedEvent[] sent)
    {
        // Without a usable reply the events stay queued for the next attempt.
        if (ResolveWWWCall(request) is not { } reply || !reply.TryGetProperty("result", out var result)) return;
        // The kind is tested first because ValueEquals throws on anything but a string or null.
        if (result.ValueKind != JsonValueKind.String || !result.ValueEquals("OK"))
        {
            var message = reply.TryGetProperty("message", out var said) ? said.GetRawText().Trim('"') : "";
            logCallback("Telemetry failure: " + ServerText.Excerpt(message));
            return;
        }
        queue.RemoveAll(sent.Contains);
        SaveTelemetry();
        logCallback("Telemetry sent.");
    }

    void LoadTelemetry()
    {
        // Versions and records are paired by position; with three records and two versions, the
        // third gets "".
        var versions = Stored(VersionKey, JsonValueKind.String).Select(stored => stored.ToString()).ToArray();
        queue.AddRange(Stored(DataKey, JsonValueKind.Object)
            .Select((record, at) => new QueuedEvent(versions.ElementAtOrDefault(at) ?? "", record)));

        IEnumerable<JsonElement> Stored(string key, JsonValueKind kind) =>
            MivoJson.Read(Preferences[key] ?? "", JsonValueKind.Array)?.EnumerateArray().Where(entry => entry.ValueKind == kind) ?? [];
    }

    /// <summary>
    /// Both lists are written in queue order, which LoadTelemetry relies on. Batch also reads the
    /// stored versions, so save before sending.
    /// </summary>
    void SaveTelemetry()
    {
        Preferences[DataKey] = queue.Count == 0 ? "" : MivoJson.Write(queue.Select(queued => queued.Record));
        Preferences[VersionKey] = queue.Count == 0 ? "" : MivoJson.Write(queue.Select(queued => queued.Version));
    }

    /// <summary>A class, so that two events that look alike are still two.</summary>
    sealed class QueuedEvent(string version, JsonElement record)
    {
        public string Version => version;
        public JsonElement Record => record;
    }
}
