using Engine.Scene;
using Orvane.CharacterSystem;
using Orvane.UI;

/// <summary>Who is seen on one chair. Whoever sits down takes half a second to come into view.</summary>
public sealed class RoleplayerUI(Company company, int place) : Component
{
    const float Seconds = 0.5f;

    Likeness? coming;

    /// <summary>Shows the hero, or the one who plays it.</summary>
    public void Show(Character character, bool asHero)
    {
        coming = asHero
            ? Likeness.Hero(character.Base.Roleplaying)
            : Likeness.Player(character.Roleplayer);
        company.Seat(place, null);
        CancelCall(Appear);
        CallLater(Appear, Seconds);
    }

    public void Hide()
    {
        CancelCall(Appear);
        company.Seat(place, null);
    }

    void Appear() => company.Seat(place, coming);
}
