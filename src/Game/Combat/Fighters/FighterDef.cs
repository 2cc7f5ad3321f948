using System.Collections.Concurrent;
using Engine.Content;
using Engine.Drawing;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>An enemy or a companion as its file has it. Each is read once and shared; nobody writes into it.</summary>
public sealed class FighterDef
{
    static readonly ConcurrentDictionary<ContentFile, FighterDef> known = new();

    public int power, body, mind, sense, recoverHP, recoverSP;

    /// <summary>A factor on a companion's hit points.</summary>
    public int toughness = 1;
    public bool ranged, hasShield, elite, boss;
    public FighterEnemy.EnemySize size;
    public required FigureDef figure;
    public StrikeDef strike = new();
    public List<SkillDef> skills = [];
    public List<DropItem> drops = [];
    public required BehaviourDef behaviour;

    public static FighterDef Read(ContentFile file) => known.GetOrAdd(file, _ => AuthoredFields.Read<FighterDef>(file.ReadXml()));

    public CombatAttributes NewAttributes() =>
        new() { Power = power, Body = body, Mind = mind, Sense = sense, RecoverHP = recoverHP, RecoverSP = recoverSP, Ranged = ranged };

    public sealed class SkillDef
    {
        public const string Folder = "TagSystem/EnemySkills/";

        public string id = "";
    }
}

/// <summary>One entry of a drop list.</summary>
public sealed class DropItem
{
    [Id<ItemIds>] public required string itemID;

    /// <summary>How much of the roll from 0 to 100 it takes.</summary>
    public float percentage;

    public string ItemID => itemID;
}

/// <summary>What an enemy or a companion looks like, and how it moves.</summary>
public sealed class FigureDef
{
    [Id<PictureIds>] public required string picture;
    [Id<AnimationIds>] public required string animation;

    /// <summary>Units of the canvas for each of the picture.</summary>
    public float scale = FigureLook.UsualScale;

    /// <summary>Tougher relatives share a picture, in other colours.</summary>
    public List<Colour> colours = [];

    /// <summary>Put together once, so that all of a kind share their textures.</summary>
    public FigureLook Look => field ??= FigureLook.Of(
        colours.Aggregate(PictureLibrary.Shipped.Need(picture).Without("shadow"), (drawn, colour) => drawn.With(colour.name, colour.value)),
        scale);

    public sealed class Colour
    {
        public string name = "";
        public SKColor value;
    }
}
