using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using SkiaSharp;

namespace Orvane.SpaceBattle;

/// <summary>A ship model as it is authored: what it looks like, what it is called, and what it fires.</summary>
public sealed class SpaceshipDef
{
    public const string Folder = "SpaceBattle/Spaceships", PartyShip = "Frog", Fallback = "Pirate_D4";

    static readonly SpaceshipDice[] dice = Enum.GetValues<SpaceshipDice>()[1..];

    /// <summary>A model that only stands for others: for the first of them, unless something chooses.</summary>
    [Id<SpaceshipIds>] public List<string> looks = [];

    /// <summary>"die" for the ship's die from D4 upwards, or a story flag that holds a number from 0.</summary>
    public string chosenBy = "";

    /// <summary>The ship's picture. Without one it is the party's ship, which grows with its die.</summary>
    [Id<PictureIds>] public string picture = "";

    [Id<TextKeys>] public string name = "";

    /// <summary>The colour of the hull in the place of the picture's own.</summary>
    public SKColor? hull;

    /// <summary>Canvas units for one of the picture, unless the ship would become wider than it may.</summary>
    public float scale = .37f, widest = 160;

    /// <summary>What it does when it is beaten.</summary>
    public ShipEnding ending;

    [Id<VolleyIds>] public string laser = "PirateLaser";

    public static SpaceshipDef Load(string name, SpaceshipDice die)
    {
        var file = ContentFolder.Shipped.Find($"{Folder}/{name}");
        if (file == null) Log.Error($"[SpaceshipScene] There is no ship model \"{name}\", so {Fallback} flies in its place.");
        var def = Read(file ?? ContentFolder.Shipped.Find($"{Folder}/{Fallback}")!);
        if (def.looks.Count == 0) return def;
        var chosen = def.chosenBy switch { "" => 0, "die" => Array.IndexOf(dice, die), var flag => StoryPrefs.GetInt(flag) };
        return Load(def.looks[Math.Clamp(chosen, 0, def.looks.Count - 1)], die);
    }

    internal static SpaceshipDef Read(ContentFile file) => AuthoredFields.Read<SpaceshipDef>(file.ReadXml());
}

/// <summary>A ship that the story still needs flies away, or stays and smokes until somebody tows it.</summary>
public enum ShipEnding { BlowsUp, FliesAway, Drifts }

/// <summary>The names of ship models.</summary>
public sealed class SpaceshipIds : IdKind
{
    public override string Noun => "ship model";
    public override string Home => SpaceshipDef.Folder;

    public override IEnumerable<string> All(ContentFolder content) => PathsBelow(content, SpaceshipDef.Folder);
}

sealed class SpaceshipCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        var pictures = new PictureLibrary(audit.Content);
        audit.ReadEach(SpaceshipBulletAttributes.Folder, file => SpaceshipBulletAttributes.Read(file));
        audit.ReadEach(SpaceshipDef.Folder, file =>
        {
            if (pictures.Find(SpaceshipDef.Read(file).picture) is not { } picture) return;
            foreach (var anchor in ((string[])["gun", "heart"]).Except(picture.Anchors.Keys))
                audit.Report(file.ReadXml(), $"its picture needs the anchor \"{anchor}\"");
        });
    }
}
