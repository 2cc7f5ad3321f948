using Engine.Content;

/// <summary>The texts of a window that are put together in code. While the window is open they follow the player's language.</summary>
public class LocalizationBaseUI
{
    public virtual void SetLocalization() { }

    /// <summary>Called when the window opens, as often as it likes: a new language is told once.</summary>
    public virtual void Setup(params object[] settings)
    {
        ResetLocalization();
        Texts.LanguageChanged.Add(SetLocalization);
        SetLocalization();
    }

    public void ResetLocalization() => Texts.LanguageChanged.Remove(SetLocalization);
}
