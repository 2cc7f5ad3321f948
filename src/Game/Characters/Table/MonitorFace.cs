using Monitor = Orvane.UI.Monitor;

namespace Orvane.GroundCombat;

/// <summary>The head on a monitor. It speaks together with the person behind it.</summary>
public sealed class MonitorFace(Monitor screen, SeatedFigure person)
{
    public void LoadFace(Character? character) =>
        screen.Face = character == null ? null : Cutout.OfHead(CharacterUI.GetPlayerThumb(character));

    public void Chat(bool talk) => person.Talking = screen.Talking = talk;
}
