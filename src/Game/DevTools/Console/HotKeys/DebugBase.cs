using Engine.Scene;
using Engine.Ui;

namespace Orvane.GameDebug;

/// <summary>The hot keys of one area: while Shift and its letter are held, each of its keys does one thing.</summary>
public abstract class DebugBase(Key aux)
{
    public const Key COMMAND = Key.Shift;

    public bool enable;

    bool start;

    public bool Enable => enable;

    /// <summary>The letter that has to be held.</summary>
    public Key AUX => aux;

    /// <summary>Of several that go down in one frame the first one counts.</summary>
    protected virtual (Key Key, Action Action)[] Keys => [];

    /// <summary>All keys that go down in one frame count.</summary>
    protected virtual bool KeysAreIndependent => false;

    /// <summary>Its keys only work while a campaign is being played.</summary>
    protected virtual bool NeedsCampaign => true;

    protected static GameManager Game => GameManager.Instance;
    protected static Input Input => World.Current.Get<Input>();

    /// <summary>Answers its line for the console's first entry in the log.</summary>
    public string Start()
    {
        start = true;
        Attempt(OnStart);
        return $"\n[{GetType().Name}] Debug is enable!";
    }

    public virtual void Update()
    {
        if (!start) Start();
        if (!Input.IsDown(COMMAND) || !Input.IsDown(AUX)) return;
        foreach (var (_, action) in Keys.Where(entry => Input.WentDown(entry.Key)))
        {
            Attempt(() =>
            {
                if (NeedsCampaign) ConsoleWords.NeedCampaign();
                action();
            });
            if (!KeysAreIndependent) return;
        }
    }

    protected virtual void OnStart() { }

    void Attempt(Action action)
    {
        try
        {
            action();
        }
        catch (BadCommandException fault)
        {
            Log.Warn($"[{GetType().Name}] {fault.Message}");
        }
    }
}
