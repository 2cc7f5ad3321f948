using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using Orvane.CharacterSystem;
using Orvane.Core;
using Orvane.GroundCombat;
using Orvane.TravelSystem;
using Orvane.UI;
using SkiaSharp;

namespace Orvane.MissionCreate;

/// <summary>A choice of the composer as it looks in the game, fitted into a sunken field. People are shown from the waist up.</summary>
public sealed class OptionPicture : Node
{
    const string Figures = "Animation/NPCs/";
    const float UpperBody = .68f, Filling = .98f;

    /// <summary>Clients whose figure is not called like their id.</summary>
    static readonly Dictionary<string, string> figureNames = new()
    {
        ["NPC_DANDELUS"] = "NPC_Dandoli",
        ["NPC_RAWHIDE"] = "NPC_Buck",
        ["NPC_TECHNOMANCER"] = "NPC_Ohm",
        ["NPC_LETO"] = "NPC_Lento",
        ["NPC_POND"] = "NPC_Puddle",
    };

    readonly PictureNode picture = new();
    bool isPerson;

    public OptionPicture()
    {
        Clips = true;
        AddChild(picture);
    }

    public void Show(ChosenMissionNode option)
    {
        (picture.Picture, isPerson) = (PictureOf(option), option.Step is ComposerStep.Client or ComposerStep.Class);
        if (picture.Picture == null) Log.Error($"Wrong sprite name > {option.Step}/{option.ID}");
        Relayout();
    }

    protected override void ArrangeContent(Size size)
    {
        if (picture.Picture?.Size is not { } whole) return;
        var scale = isPerson
            ? size.Height / (whole.Height * UpperBody)
            : Filling * Math.Min(size.Width / whole.Width, size.Height / whole.Height);
        var (width, height) = (whole.Width * scale, whole.Height * scale);
        picture.Arrange(new Box((size.Width - width) / 2, isPerson ? 0 : (size.Height - height) / 2, width, height));
    }

    protected override void Draw(SKCanvas canvas) => canvas.Well(LocalBox);

    static Picture? PictureOf(ChosenMissionNode option) => option.Step switch
    {
        ComposerStep.Client => PictureLibrary.Shipped.Find(Figures + FigureOf(option.ID)),
        ComposerStep.Class => Enum.TryParse<Classes>(option.ID.Split('-')[^1], ignoreCase: true, out var trade)
            ? HeroPictures.Shipped.Figure(Races.Human, RoleplayerType.Buddy, trade)
            : null,
        ComposerStep.Planet => OnStarMap(option.ID),
        ComposerStep.Enemy => Monster(option.ID),
        _ => option.ID switch
        {
            ComposerRules.Hunt => Monster("ENEMY-DEADLINE"),
            ComposerRules.Collect => PictureLibrary.Shipped.Find(Figures + "Things/NPC_SampleCase"),
            ComposerRules.Escort => PictureLibrary.Shipped.Find(Figures + "Things/NPC_Parcel"),
            ComposerRules.Intercept => PictureLibrary.Shipped.Find("ships/pirate-gnat"),
            ComposerRules.Class => PictureLibrary.Shipped.Find(Figures + "Things/NPC_Box"),
            _ => PictureLibrary.Shipped.Find(Figures + "Things/NPC_Notebook"),
        },
    };

    /// <summary>"NPC_KENT" is drawn as "NPC_Kent".</summary>
    static string FigureOf(string giver) =>
        giver.Contains("VAL") && StoryPrefs.GetBool(StoryFlags.Insectified) ? "NPC_ValInsect"
        : figureNames.GetValueOrDefault(giver)
            ?? string.Concat(giver.Select((letter, i) => i < 5 ? letter : char.ToLowerInvariant(letter)));

    static Picture? Monster(string id) =>
        ContentFolder.Shipped.Find(FighterTemplates.Enemies + id) is { } file ? FighterDef.Read(file).figure.Look.Picture : null;

    static Picture? OnStarMap(string planet) =>
        (from system in GameManager.Instance.SlotData.CampaignData.CosmaraData.GetTravels(SystemDataType.SpaceTravel)
         from gate in SystemModuleGenerator.Load(system.ID)?.Gates ?? []
         where gate.GateName == planet
         select Engine.Scene.World.Current.Get<ModuleLibrary>().Template(system.ID, gate.activatedPrefab))
        .FirstOrDefault()?.Sample.GetBelow<PictureNode>(inactiveToo: true)?.Picture;
}
