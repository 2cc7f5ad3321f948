using Engine.Content;
using Engine.Flow;
using SkiaSharp;

namespace Orvane.Mission;

/// <summary>
/// The places at which the people of a story stand. Those after them sit at the table, and have the names that their lines
/// have: they can be given a mood, but nobody comes in or leaves there.
/// </summary>
public enum ScreenPosition
{
    Right, Left, Center,
    DungeonMaster, Cousin, Everybody, Character1, Character2, Character3, Character4,
    HighestMind, HighestBody, HighestSense, HighestPower,
}

/// <summary>Lets somebody of the story appear.</summary>
public sealed class CommandSkeinShowNPC : Command
{
    public string name = "", animation = "";

    /// <summary>A story flag that tells who appears, in place of the name.</summary>
    [Id<FlagIds>] public string usePrefsKey = "";

    /// <summary>A story flag with which somebody stands here in person, and is no hologram.</summary>
    [Id<FlagIds>] public string inPersonIf = "";
    public ScreenPosition position;
    public bool hologram, instant;
    public float offset, offsetX;

    protected override void OnEnter()
    {
        if (usePrefsKey != "") name = StoryPrefs.GetString(usePrefsKey) ?? "";
        var isCalling = hologram && !(inPersonIf != "" && StoryPrefs.GetBool(inPersonIf));
        StoryManager.Instance.At(position)?.ShowNPC(name, animation, offset, offsetX, isCalling, instant);
        Continue();
    }

    public override string GetSummary() => $"Show {(usePrefsKey != "" ? usePrefsKey : name)} on {position}";

    public override IEnumerable<string> FindFaults()
    {
        if (position > ScreenPosition.Center) yield return $"nobody can come in at {position}";
        if (usePrefsKey == "" && !StoryNPC.Exists(name)) yield return $"nobody is called \"{name}\"";
        else if (name.StartsWith("NPC_", StringComparison.Ordinal) && TextTables.Shipped.Find("EN", name) == null)
            yield return $"\"{name}\" is a person, and needs a text of that key as a name tag";
        foreach (var fault in StoryNPC.FindFaults(animation)) yield return fault;
    }
}

/// <summary>Somebody of the story leaves.</summary>
public sealed class CommandSkeinDisableNPC : Command
{
    public ScreenPosition position;
    public bool instant;

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        StoryManager.Instance.At(position)?.Disable(instant);
        Continue();
    }

    public override string GetSummary() => $"Disable NPC on {position}";

    public override IEnumerable<string> FindFaults() =>
        position > ScreenPosition.Center ? [$"{position} belongs to the table and can't leave"] : [];
}

/// <summary>Somebody of the story does something else, or somebody at the table is in a mood.</summary>
public sealed class CommandSkeinChangeNPCAnimation : Command
{
    public ScreenPosition position;
    public string animation = "";

    protected override void OnEnter()
    {
        if (StoryManager.Instance.At(position) is { } guest) guest.ChangeAnimation(animation);
        else if (Moods.Find(animation) is { } mood) StoryManager.Instance.Cues.Give(position, mood);
        Continue();
    }

    public override string GetSummary() => $"Animate {position} NPC with {animation}";

    public override IEnumerable<string> FindFaults() => position > ScreenPosition.Center && Moods.Find(animation) == null
        ? [$"the people at the table have no animation \"{animation}\""]
        : StoryNPC.FindFaults(animation);
}

/// <summary>Shows the whole party at the table, or hides it.</summary>
public sealed class CommandSkeinMonitorEnableAll : Command
{
    public bool enable;

    protected override void OnEnter()
    {
        CommandShowPlayer.ShowAll(enable);
        Continue();
    }

    public override string GetSummary() => (enable ? "Enable" : "Disable") + " DM creation.";
    public override SKColor GetButtonColor() => StoryColours.Speech;
}

/// <summary>Shows one player, hides one, or waits for somebody new to take the chair.</summary>
public sealed class CommandShowPlayer : Command
{
    public ChairTable computer;
    public bool applyToAll, enable, forceEnable;

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        var isTaken = CharacterManager.Instance.MainCharacters.Exists(player => player.Chair == computer);
        if (forceEnable && !applyToAll && !isTaken)      // a story that is played again must not wait for a taken chair
        {
            MessageBoxManager.Instance.NewFixMessage("CHAR_CREATION-MBOX-TOUCH_EMPTY_SLOT", keepsTableFree: true);
            GameManager.Instance.CurrentModule = Module.ChraracterCreation;
            CharacterUI.Instance.HideMonitor(computer, enable);
            return;     // whoever sits down lets the story go on
        }
        if (applyToAll) ShowAll(enable);
        else if (Speakers.At(computer) is { } player) Show(player, enable);
        Continue();
    }

    internal static void ShowAll(bool enable)
    {
        foreach (var player in CharacterManager.Instance.MainCharacters.ToArray()) Show(player, enable);
    }

    static void Show(Character player, bool enable)
    {
        CharacterUI.Instance.HideMonitor(player.Chair, enable);
        CharacterUI.Instance.EnableCharacter(enable, player);
    }
}

/// <summary>Holograms show by themselves whatever is right. It stays because stories may hold it.</summary>
public sealed class CommandSetPlayerHologram : Command
{
    public bool enableHologram;

    public override string GetSummary() => $"Set player hologram as {enableHologram}";
}

/// <summary>What can happen to the whole picture.</summary>
public enum CameraEffect { FadeOut, FadeIn, Flash, Alert, Shake }

/// <summary>Shakes the table, flashes, or turns the light off and on.</summary>
public sealed class CommandSkeinCameraEffect : Command
{
    const float Afterwards = 0.5f;

    public CameraEffect effect;
    public float duration = 1, shakeAmount = 0.03f;
    public bool waitForIt;

    protected override void OnEnter()
    {
        var fade = InterfaceManager.Instance.Fade;
        switch (effect)
        {
            case CameraEffect.FadeOut: fade.FadeOut(duration, FadeLayer.ALL); break;
            case CameraEffect.FadeIn: fade.FadeIn(duration, FadeLayer.ALL, forceFromBlack: true); break;
            case CameraEffect.Flash: FlashScreen.Instance.ActiveScreen(duration); break;
            case CameraEffect.Alert: AlertScreen.Instance.ActiveScreen(duration); break;
            case CameraEffect.Shake: CameraPlayerShake.Start(duration, shakeAmount); break;
        }
        if (waitForIt) CallLater(Continue, duration + Afterwards);
        else Continue();
    }

    public override string GetSummary() => FormattableString.Invariant($"Do {effect} for {duration} seconds.");
}

/// <summary>Ends an effect early.</summary>
public sealed class CommandStopCameraEffect : Command
{
    public CameraEffect effect;

    protected override void OnEnter()
    {
        var fade = InterfaceManager.Instance.Fade;
        switch (effect)
        {
            case CameraEffect.FadeOut: fade.FadeIn(1, FadeLayer.ALL, forceFromBlack: true); break;
            case CameraEffect.FadeIn: fade.FadeOut(1, FadeLayer.ALL); break;
            case CameraEffect.Flash: FlashScreen.Instance.DisableScreen(); break;
            case CameraEffect.Alert: AlertScreen.Instance.DisableScreen(); break;
            case CameraEffect.Shake: CameraPlayerShake.Start(1, 0.02f); break;       // it dies away
        }
        Continue();
    }

    public override string GetSummary() => $"Disable {effect}";
}

/// <summary>The toy tow ship on the table warns of a boss, if the party has the perk for it.</summary>
public sealed class CommandBossWarning : Command
{
    public bool enable;

    protected override void OnEnter()
    {
        DungeonMasterManager.Instance.UI.SetGinormusTableAnimation("Warning", enable);
        Continue();
    }

    public override string GetSummary() => $"Set boss warning as {enable}";
}
