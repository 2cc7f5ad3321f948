using Engine.Content;

namespace Engine.Audio;

/// <summary>Names of sound groups.</summary>
public sealed class SoundIds : IdKind
{
    public override string Noun => "sound";
    public override string Home => "Audio/sounds";
    public override IEnumerable<string> All(ContentFolder content) => new SoundLibrary(content).Groups.Select(group => group.Name);
}

/// <summary>Names of playlists, on whichever player.</summary>
public sealed class PlaylistIds : IdKind
{
    public override string Noun => "playlist";
    public override string Home => "Audio/mix.xml";

    public override IEnumerable<string> All(ContentFolder content) =>
        new SoundLibrary(content).Playlists.Values.SelectMany(lists => lists, (_, list) => list.Name);
}

/// <summary>Reads the sound lists. A recording that none of them names stays unread, and is reported as that.</summary>
sealed class SoundCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        var library = new SoundLibrary(audit.Content);
        audit.Accept(library.Groups.SelectMany(group => group.Files));
        audit.Accept(library.Playlists.Values.SelectMany(lists => lists).SelectMany(list => list.Tracks));
    }
}
