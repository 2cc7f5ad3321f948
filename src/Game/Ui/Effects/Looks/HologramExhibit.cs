/*
 * Builds two sheets that show one hero in each of the four hologram tints, once fully there and
 * once half dissolved.
 */
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.UI;

/// <summary>The same hero as a hologram in each light, whole and half on the way.</summary>
public sealed class HologramExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
        [new("whole", () => Show(0)) { IsSheet = true }, new("on the way", () => Show(.5f)) { IsSheet = true }];

    static void Show(float dissolved)
    {
        var canvas = World.Current.Add(new Canvas("Exhibit"));
        canvas.AddChild(new ScreenCover(Theme.Void) { Strength = 1 });
        foreach (var (place, type) in new[] { "HUD", "Player", "Enemy", "Dungeon" }.Index())
        {
            var hero = canvas.AddChild(new PictureNode(HeroPictures.Shipped.Figure(Races.Green, RoleplayerType.Thinker, Classes.Psion)));
            // Places 0 to 3 land at -157, -52, 53 and 158, a row about the middle.
            var hologram = hero.At(place * 105 - 157, 0).Add<HologramManager>();
            hologram.Run(hologram.ShowHologram(type, instant: true));
            // Must follow the instant pass, which sees to it that there is a material and sets
            // Dissolved to 0 itself.
            hero.Material!.Set(Hologram.Dissolved, dissolved);
        }
    }
}
