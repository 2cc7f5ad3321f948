/*
 * Shows the seated heroes of a campaign in a fixed row of four portraits, each with a head and a
 * level. Setup keeps the heroes who have a chair and hands them out by index, and a portrait that
 * gets none hides itself.
 */
using System.Globalization;
using Engine.Drawing;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.FrontEnd;

/// <summary>The heroes who sit at the table of a saved campaign.</summary>
sealed class CharacterDataUI : Node
{
    readonly CharacterSpriteUI[] characters = [new(), new(), new(), new()];

    public CharacterDataUI() =>
        AddChild(Layouts.Grid(characters.Length, Gap.Medium, [.. characters.Select(portrait => portrait.Sized(59.5f, 36))]));

    public void Setup(SlotData record)
    {
        var seated = record.PlayerData?.CharactersData?.Where(hero => hero.Chair != ChairTable.NONE).ToList() ?? [];
        // With two seated heroes, the indexes 2 and 3 lie past the end and give null. A fifth hero
        // would find no portrait. Missing player data gives an empty list, which hides all four.
        foreach (var (i, portrait) in characters.Index()) portrait.LoadCharacter(seated.ElementAtOrDefault(i));
    }
}

/// <summary>Somebody who sits at the table.</summary>
sealed class CharacterSpriteUI : Node
{
    const float HeadWidth = 31.5f, HeadHeight = 35.4f;

    readonly PictureNode head = new();
    int level;

    public CharacterSpriteUI() => AddChild(head.At(-12, 0, HeadWidth, HeadHeight));

    public void LoadCharacter(CharacterBase? hero)
    {
        Active = hero != null;
        if (hero == null) return;
        head.Picture = HeroPictures.Shipped.Head(hero.Roleplaying);
        level = hero.Level.CurrentLevel;
    }

    protected override void Draw(SKCanvas canvas)
    {
        canvas.Well(LocalBox);
        canvas.Text(new UiText("ATTRIBUTE-LEVEL").ToString(), 36, 17,
            TextStyles.Reading(TextSize.Note) with { Width = 22 }, Theme.FaintText);
        canvas.Text(level.ToString(CultureInfo.InvariantCulture), 36, 28, TextStyles.Strong(TextSize.Heading), Theme.Text);
    }
}
