using Orvane.Core;
using Orvane.MessageBox;

/// <summary>One hero's sheet: values, things, skills. So far it only sets the table at which heroes sit.</summary>
public sealed class CharacterSheetManager : Singleton<CharacterSheetManager>
{
    const float NoticeSeconds = 2;

    /// <summary>Clears the table away, or sets it again.</summary>
    public void EnableCharecterUI(bool enable) => CharacterUI.Instance.Owner.Active = enable;

    public void OpenCharacterSheet(ChairTable chair, bool levelUp)
    {
        Unbuilt.Warn("the character sheet", "nothing opens");
        MessageBoxManager.Instance.NewFixMessage("HUB-NOT_DRAWN_YET", NoticeSeconds);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        CharacterUI.CreateInstance("[CTRL] Character UI");
    }
}
