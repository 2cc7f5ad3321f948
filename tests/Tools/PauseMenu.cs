namespace Tests;

/// <summary>What the pause menu would say now.</summary>
static class PauseMenu
{
    public static void Says(string key)
    {
        SettingsManager.Instance.OpenSettingsMenu();
        Assert.Contains(SettingsManager.Instance.UI.Owner.GetAllBelow<Label>(), label => label.ActiveInTree && label.Text == key);
        SettingsManager.Instance.Close();
    }
}
