using Engine.Drawing;

namespace Orvane.DungeonMaster;

/// <summary>
/// Builds the game master's picture from a head, a body, a chair and a gadget.
/// A part that no longer exists is replaced by a default.
/// </summary>
public static class MasterPictures
{
    /// <summary>What the dice are hidden behind.</summary>
    public static Picture Screen => PictureLibrary.Shipped.Need("DungeonMaster/Screen");

    /// <summary>The names of all heads, bodies, chairs or gadgets there are.</summary>
    public static string[] Parts(string kind) =>
        [.. PictureLibrary.Shipped.Paths(ResourcesPath.DM_CUSTOM + kind).Select(path => Path.GetFileName(path))];

    public static Picture Part(string kind, string name) => PictureLibrary.Shipped.Need($"{ResourcesPath.DM_CUSTOM}{kind}/{name}");

    public static Picture DMHead(DungeonMasterData look) => Find(ResourcesPath.DM_HEAD, look.CurrentHead, "wizard");

    public static Picture DMAddOn(DungeonMasterData look) => Find(ResourcesPath.DM_GADGET, look.CurrentAddOn, "die");

    public static Picture DMChair(DungeonMasterData look) => Find(ResourcesPath.DM_CHAIR, look.CurrentChair, "throne");

    /// <summary>All of it, in the chair.</summary>
    public static Picture Figure(DungeonMasterData look) => DMChair(look).Adding(new Inset(Standing(look)));

    /// <summary>The game master without the chair.</summary>
    public static Picture Standing(DungeonMasterData look)
    {
        var head = DMHead(look);
        return DMBody(look).With("skin", head.Palette["skin"]).Holding("head", head.HungBy("neck"));
    }

    /// <summary>The screen with the gadget on it.</summary>
    public static Picture Desk(DungeonMasterData look) => Screen.Adding(new Group([new Inset(DMAddOn(look))], new(216, 190)));

    static Picture DMBody(DungeonMasterData look) => Find(ResourcesPath.DM_BODY, look.CurrentBody, "robe");

    static Picture Find(string folder, string? name, string otherwise) =>
        PictureLibrary.Shipped.Find(folder + name) ?? PictureLibrary.Shipped.Need(folder + otherwise);
}
