using Engine.Ui;

/// <summary>The stage of the sheet: the hero on a projector ring, and below it who the hero is. Its tooltip tells more.</summary>
public sealed class CharacterSheetGround : Node
{
    const float FigureScale = .28f, Room = 100;

    readonly HeroFigure figure = new(FigureScale) { Room = Room };
    readonly Label title = new("", TextStyles.Reading(TextSize.Caption).Centred with { Lines = 2, Step = 1.15f }, Theme.SoftText);
    readonly TooltipParams information;

    public CharacterSheetGround()
    {
        var stage = new DrawnNode((canvas, box) => canvas.Stage(box), figure.At(0, -1));
        AddChild(Layouts.WideColumn(0, stage.Filling(), title.Sized(height: 16)));
        information = this.AddTooltip();
        information.AtSide = true;
    }

    public void SetupGround(Character character)
    {
        figure.Show(character.Base);
        title.Text = new("CHARACTER_SHEET-WHO", character.RoleplayerName, character.RaceName, character.ClassName);
        (information.Title, information.Description) = (character.RoleplayerName, character.Biography);
    }
}
