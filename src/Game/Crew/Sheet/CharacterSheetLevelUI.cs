/*
 * Shows the level record it is handed and follows nothing, so UpdateInfo must be called again
 * after a change.
 */
using Engine.Ui;

/// <summary>A hero's level, and how far it is to the next one.</summary>
public sealed class CharacterSheetLevelUI : Node
{
    readonly Label level = new("", TextStyles.Heading(TextSize.Label));
    readonly Label experience = new("", TextStyles.Heading(TextSize.Caption).Rightmost, Theme.SoftText);
    readonly StatusBar levelBar = new(Theme.Experience, height: 4);

    public CharacterSheetLevelUI() => AddChild(Layouts.WideColumn(0, Layouts.Row(Gap.Small, level.Growing(), experience), levelBar));

    public void UpdateInfo(CharacterLevel record)
    {
        level.Text = new("CHARACTER_SHEET-LEVEL", record.CurrentLevel);
        experience.Text = UiText.Plain($"{record.CurrentExperience}/{record.NextLevelExperience}");
        // Takes the same pair as the text: 150 of 400 reads 150/400 and fills the bar in that
        // proportion.
        levelBar.FillAmount(record.CurrentExperience, record.NextLevelExperience);
    }
}
