using Engine.Scene;
using Orvane.CharacterSystem;

/// <summary>Who is seen on one chair. Whoever sits down takes half a second to come into view.</summary>
public sealed class RoleplayerUI(TableView table, int place) : Component
{
    const float Seconds = 0.5f;

    FigurePicture? coming;

    /// <summary>Shows the hero, or the one who plays it.</summary>
    public void Show(Character character, bool asHero)
    {
        coming = asHero
            ? FigurePicture.Hero(character.Base.Roleplaying)
            : FigurePicture.Player(character.Roleplayer);
        table.Seat(place, null);
        CancelCall(Appear);
        CallLater(Appear, Seconds);
    }

    public void Hide()
    {
        CancelCall(Appear);
        table.Seat(place, null);
    }

    void Appear() => table.Seat(place, coming);
}
