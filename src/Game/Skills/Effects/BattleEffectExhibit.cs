/*
 * Splits the paths of all battle effects into pages of four, one gallery shot to a page and one
 * row to an effect. Strips builds a page only when its shot's callback runs, as it needs the
 * templates of the current world. Along a row the same effect starts at staggered moments, so one
 * still picture shows it at seven ages.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;
using Engine.Time;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.GroundCombat.Skills;

/// <summary>Every battle effect as a film strip: each figure in a row is a moment later than its neighbour on the left.</summary>
public sealed class BattleEffectExhibit : Exhibit
{
    const int Rows = 4;

    /// <summary>The gallery's picture is taken after two seconds.</summary>
    const float Taken = 2, FigureScale = 0.13f;

    static readonly float[] ages = [0.1f, 0.2f, 0.3f, 0.42f, 0.55f, 0.7f, 0.9f];

    public override IEnumerable<Shot> Shots =>
        from page in new BattleEffectPaths().All(ContentFolder.Shipped).Chunk(Rows)
        select Shot.Of(string.Join(' ', page.Select(Path.GetFileName)), () => Strips(page));

    static Node Strips(string[] paths)
    {
        // Registers under the names that Shots lists, since both come from PathOf, and does so
        // before a delayed start looks one up.
        BattleEffectTemplates.Register(World.Current.Get<Templates>(), ContentFolder.Shipped);
        var sheet = new DrawnNode((canvas, box) => canvas.Fill(box, Theme.Dusk));
        var figure = PictureLibrary.Shipped.Need("enemies/raider");
        foreach (var (row, path) in paths.Index())
        {
            var y = 66 - row * 64;
            foreach (var (column, age) in ages.Index())
            {
                var x = column * 66 - 190;
                sheet.AddChild(new PictureNode(figure, FigureScale)).At(x, y + 24);
                var feet = sheet.AddChild(new FieldNode { SortingOrder = 1 }).At(x, y, 0, 0);
                var shooter = feet.AddChild(new FieldNode()).At(-60, 0, 0, 0);
                // An age of 0.1 starts at 1.9 seconds and one of 0.9 at 1.1, so each has its age
                // when the picture is taken at 2.
                Tweens.Delay(feet, "start", Taken - age).Then(() => BattleEffect.Show(path, feet, new(0, 25, 0))!.Source = shooter);
            }
        }
        return sheet;
    }
}
