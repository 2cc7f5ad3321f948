using Engine.Scene;
using Engine.Ui;

namespace Orvane.CharacterSystem;

/// <summary>Shows something while the pointer is on its owner.</summary>
public sealed class CharacterCreationHover(SceneObject contentHover) : Component, IPointerEnter, IPointerExit
{
    public void OnPointerEnter(PointerData? data) => contentHover.Active = true;
    public void OnPointerExit(PointerData? data) => contentHover.Active = false;
}
