using Engine.Scene;

/// <summary>Who is seen on one chair. Whoever sits down takes half a second to come into view.</summary>
public sealed class RoleplayerUI(TableView table, int place) : Component
{
    const float Seconds = 0.5f;

    FigurePicture? coming;

    /// <summary>Shows the one who plays the hero.</summary>
    public void SetupPortrait(Character character) => Show(FigurePicture.Player(character.Roleplayer));

    /// <summary>Shows the hero.</summary>
    public void SetupNewPortrait(Character character) => Show(FigurePicture.Hero(character.Base.Roleplaying));

    public void Hide()
    {
        CancelCall(ShowRoleplayerPortrait);
        table.Seat(place, null);
    }

    void Show(FigurePicture figure)
    {
        Hide();
        coming = figure;
        CallLater(ShowRoleplayerPortrait, Seconds);
    }

    void ShowRoleplayerPortrait() => table.Seat(place, coming);
}
