/*
 * A button for one place of the line-up, either empty or showing an enemy's face. SetEnemy sets
 * everything that depends on the enemy, from width to tooltip, and DrawOver reads the result to
 * draw a bare slot or a frame.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.GroundCombat;

/// <summary>A place in the line-up. A click fills an empty one, or sends its enemy home. A large enemy's is twice as wide.</summary>
public sealed class GroundCombatSetupButtonUI : TouchableButton
{
    const float Side = 25, Foot = 2;

    readonly FaceFrame thumb = new(Theme.Harm.Mixed(Theme.Void, .68f), Contour.Button);
    readonly TooltipParams tooltip;

    public GroundCombatSetupButtonUI(Action clicked) : base(clicked)
    {
        Width = Height = Side;
        AddChild(thumb);
        tooltip = Add(new TooltipParams { Above = this });
    }

    public FighterEnemy? Enemy { get; private set; }

    public void SetEnemy(FighterEnemy? enemy, bool canAdd)
    {
        // Pops up only when an empty place is filled. Enemy still holds the old value here, so
        // this has to stay above the assignment.
        if (enemy != null && Enemy == null) thumb.ScaleTo(1, .18f).From(.6f).Eased(Eases.OutBack);
        Enemy = enemy;
        // A filled place can always be clicked, to empty it; an empty one only while there is
        // room.
        Interactable = enemy != null || canAdd;
        thumb.Active = enemy != null;
        ClickSound = enemy == null ? UiSounds.Click : UiSounds.Cancel;
        Width = enemy is { IsLarge: true } ? 2 * Side + Gap.Tiny : Side;
        // Comes before the return, so that an empty place doesn't keep the last enemy's tooltip.
        tooltip.ResetTooltipParams();
        if (enemy?.Thumb is not { } face) return;

        // Widens the cut-out of the face in step with the button and moves it left by half the
        // gain, which keeps the face centred. At normal width the gain is 0; at double width it
        // equals the face's size.
        var wider = (Width / Side - 1) * face.Size;
        thumb.Face = face with { X = face.X - wider / 2, Size = face.Size + wider };
        tooltip.Title = enemy.ID;
        tooltip.Description = UiText.Composed(() => $"{Texts.Get("GROUNDCOMBATSETUP-LEVEL")}: {enemy.Level}");
        tooltip.AdditionalDescription = UiText.Composed(() => Texts.Get("GROUNDCOMBATSETUP-REMOVE").Replace("{enemy}", enemy.DisplayName));
    }

    protected override void DrawOver(SKCanvas canvas)
    {
        if (Enemy == null)
        {
            canvas.Slot(LocalBox, State.Ring != null);
            return;
        }
        using (canvas.Within(Contour.Button(LocalBox))) canvas.Fill(new Box(0, Size.Height - Foot, Size.Width, Foot), Theme.Harm);
        canvas.Stroke(Contour.Button(LocalBox), Theme.Ink);
        canvas.Ring(LocalBox, State.Ring);
    }
}
