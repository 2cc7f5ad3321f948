/*
 * Finds the picture that belongs to a choice and fits it into its field by what is painted, not by
 * the size of the image. Show picks the picture by the step, notes whether it is a person or a
 * planet, and asks for a new layout; ArrangeContent then scales and places it by those two flags.
 * Draw paints the field and, for planets, a sky. One node can be shown several options in turn, as
 * the neighbours of the middle card are.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.MissionCreate;

/// <summary>A choice of the composer as it looks in the game, fitted into a sunken field. People are shown from the waist up.</summary>
public sealed class OptionPicture : Node
{
    const float UpperBody = .68f, Filling = .82f, PlanetFilling = .92f, FloatSeconds = 1.5f;
    const int Stars = 24;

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
    /// <summary>
    /// Measured at the first layout after Show and kept for later ones; null means not measured
    /// yet.
    /// </summary>
    SKRect? solidArea;
    bool isPerson, isPlanet;

    public OptionPicture()
    {
        // People are drawn larger than the field, and clipping is what cuts them off at the waist.
        Clips = true;
        AddChild(picture);
    }

    /// <summary>Lets the picture rise and sink a little, for the card in the middle.</summary>
    public void Float() => picture.MoveBy(new(0, -2, 0), FloatSeconds).Eased(Eases.InOutSine).ThereAndBack().Repeat();

    public void Show(ChosenMissionNode option)
    {
        picture.Picture = PictureOf(option);
        isPerson = option.Step is ComposerStep.Client or ComposerStep.Class;
        isPlanet = option.Step == ComposerStep.Planet;
        if (picture.Picture == null) Log.Error($"Wrong sprite name > {option.Step}/{option.ID}");
        // The area belongs to the picture before; kept, it would scale and place the new one
        // wrongly.
        solidArea = null;
        Relayout();
    }

    protected override void ArrangeContent(Size size)
    {
        // Without a picture there is nothing to place; Show has logged it already.
        if (picture.Picture?.Size is not { } whole) return;
        var painted = solidArea ??= picture.Picture.MeasureSolidArea();
        // A person's upper 68 percent fills the height: 200 painted in a field of 76 gives 76 /
        // 136 = .56, so about 36 of the 112 fall below the edge. Anything else takes the tighter
        // of the two ratios and stays whole: 140 by 100 in 70 by 76 gives .82 * .5 = .41.
        var scale = isPerson
            ? size.Height / (painted.Height * UpperBody)
            : (isPlanet ? PlanetFilling : Filling) * Math.Min(size.Width / painted.Width, size.Height / painted.Height);
        // A person's painted top lands Gap.Small below the upper edge, which keeps the head in
        // view; other pictures are centred.
        var top = isPerson ? Gap.Small - painted.Top * scale : size.Height / 2 - painted.MidY * scale;
        // The face goes to the middle where the picture marks one, so something held out to one
        // side doesn't push the head away.
        var middle = isPerson && picture.Picture.Anchors.TryGetValue("face", out var face) ? face.X : painted.MidX;
        // The box is that of the whole image with its empty margins, hence the offset by the
        // scaled middle of the painted part.
        picture.Arrange(new Box(size.Width / 2 - middle * scale, top, whole.Width * scale, whole.Height * scale));
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Well(LocalBox);
        if (!isPlanet) return;
        var sky = new Chance(1);        // the same stars in every frame
        for (var i = 0; i < Stars; i++)
            canvas.Fill(Contour.Disc(sky.Float(0, Size.Width), sky.Float(0, Size.Height), sky.Float(.2f, .6f)), Theme.SoftText, .6f);
    }

    /// <summary>
    /// A class is read from the end of its id: "CLASS-HEAVY" gives Classes.Heavy in any case of
    /// letters, and an unknown word gives null, which Show logs. Types without an entry of their
    /// own, the main mission among them, get the notebook.
    /// </summary>
    static Picture? PictureOf(ChosenMissionNode option) => option.Step switch
    {
        ComposerStep.Client => PictureLibrary.Shipped.Find(StoryNPC.NPCPath + FigureOf(option.ID)),
        ComposerStep.Class => Enum.TryParse<Classes>(option.ID.Split('-')[^1], ignoreCase: true, out var trade)
            ? HeroPictures.Shipped.Figure(Races.Human, RoleplayerType.Buddy, trade)
            : null,
        ComposerStep.Planet => OnStarMap(option.ID),
        ComposerStep.Enemy => Monster(option.ID),
        _ => option.ID switch
        {
            ComposerRules.Hunt => Monster("ENEMY-DEADLINE"),
            ComposerRules.Collect => PictureLibrary.Shipped.Find(StoryNPC.NPCPath + "Things/NPC_SampleCase"),
            ComposerRules.Escort => PictureLibrary.Shipped.Find(StoryNPC.NPCPath + "Things/NPC_Passenger"),
            ComposerRules.Intercept => PictureLibrary.Shipped.Find("ships/pirate-gnat"),
            ComposerRules.Class => PictureLibrary.Shipped.Find(StoryNPC.NPCPath + "Things/NPC_Envelopes"),
            _ => PictureLibrary.Shipped.Find(StoryNPC.NPCPath + "Things/NPC_Notebook"),
        },
    };

    /// <summary>"NPC_KENT" is drawn as "NPC_Kent".</summary>
    public static string FigureOf(string giver) =>
        giver.Contains("VAL") && StoryPrefs.GetBool(StoryFlags.Insectified) ? "NPC_ValInsect"
        : figureNames.GetValueOrDefault(giver)
            ?? string.Concat(giver.Select((letter, i) => i < 5 ? letter : char.ToLowerInvariant(letter)));

    /// <summary>
    /// The picture comes from the enemy's own definition; an id without a file gives null.
    /// </summary>
    static Picture? Monster(string id) =>
        ContentFolder.Shipped.Find(FighterTemplates.Enemies + id) is { } file ? FighterDef.Read(file).figure.Look.Picture : null;

    /// <summary>
    /// Looks through the campaign's space travels for the gate with the planet's name and takes the
    /// picture from that gate's prefab, hidden nodes included. The query is lazy, so no more
    /// systems are loaded once a gate matches.
    /// </summary>
    static Picture? OnStarMap(string planet) =>
        (from system in GameManager.Instance.SlotData.CampaignData.CosmaraData.GetTravels(SystemDataType.SpaceTravel)
         from gate in SystemModuleGenerator.Load(system.ID)?.Gates ?? []
         where gate.GateName == planet
         select World.Current.Get<ModuleLibrary>().Template(system.ID, gate.activatedPrefab))
        .FirstOrDefault()?.Sample.GetBelow<PictureNode>(inactiveToo: true)?.Picture;
}
