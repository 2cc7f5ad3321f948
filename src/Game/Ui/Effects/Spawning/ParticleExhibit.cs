using Engine.Content;
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using Orvane.DevTools;
using static Engine.Ui.Layouts;

namespace Orvane.UI;

/// <summary>Every particle effect of the content, folder by folder, played again and again.</summary>
public sealed class ParticleExhibit : Exhibit
{
    const int Columns = 4, Rows = 3;

    /// <summary>The gallery's picture is taken after two seconds, so just after the second start.</summary>
    const float ReplaySeconds = 1.8f;

    public override IEnumerable<Shot> Shots =>
        from folder in new ParticleIds().All(ContentFolder.Shipped).GroupBy(id => id.Split('/')[0])
        from page in folder.Chunk(Columns * Rows).Index()
        select Shot.Of($"{folder.Key} {page.Index + 1}", () => Grid(Columns, Gap.Tiny, [.. page.Item.Select(Cell)]).At(0, 0));

    static Node Cell(string id)
    {
        var emitter = new ParticleEmitter(id).At(0, 0);
        if (!emitter.Effect.Loop) Replay(emitter);
        var name = new Label(UiText.Plain(id), TextStyles.Reading(TextSize.Note).Centred, Theme.FaintText).At(0, -38, 110);
        return new DrawnNode((canvas, box) => canvas.Fill(box, Theme.Board), emitter, name) { Clips = true }.Sized(116, 86);
    }

    static void Replay(ParticleEmitter emitter) => Tweens.Delay(emitter, "replay", ReplaySeconds).Then(() =>
    {
        emitter.Play();
        Replay(emitter);
    });
}
