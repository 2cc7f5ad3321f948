using Orvane.CharacterSystem;
using Orvane.Core;
using Orvane.MessageBox;
using Orvane.UI;

/// <summary>One hero's sheet: values, things, skills. So far it only sets the table at which heroes sit.</summary>
public sealed class CharacterSheetManager : Singleton<CharacterSheetManager>, IChairClickHandler
{
    const float NoticeSeconds = 2;

    /// <summary>Clears the table away, or sets it again.</summary>
    public void EnableCharecterUI(bool enable) => CharacterUI.Instance.Owner.Active = enable;

    public void OpenCharacterSheet(ChairTable chair, bool levelUp)
    {
        Unbuilt.Warn("the character sheet", "nothing opens");
        MessageBoxManager.Instance.NewFixMessage("HUB-NOT_DRAWN_YET", NoticeSeconds);
    }

    public bool OnChairClick(ChairTable chair)
    {
        World.Get<UiSounds>().Play(UiSounds.Click);
        var levelUp = CharacterUI.Instance.GetMonitor(chair)!.LevelUp;
        CharacterUI.Instance.ShowLevelUp(chair, false);
        OpenCharacterSheet(chair, levelUp);
        return true;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        CharacterUI.CreateInstance("[CTRL] Character UI");
    }
}
