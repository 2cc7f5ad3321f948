using Engine.Content;
using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>Opens the gate on its object again whenever somebody closes it.</summary>
public sealed class GateAlwaysActive : Component, IAuthoredComponent
{
    ModuleGate? Gate => Owner.Get<ModuleGate>();

    protected override void OnActivated()
    {
        OnIsActiveChange(Gate?.IsActive ?? true);
        Gate?.OnIsActiveChange.Add(OnIsActiveChange);
    }

    protected override void OnDeactivated() => Gate?.OnIsActiveChange.Remove(OnIsActiveChange);

    void OnIsActiveChange(bool value)
    {
        if (!value) Gate!.IsActive = true;
    }
}

/// <summary>Until the story has opened the spaceport, something else stands in its place.</summary>
public sealed class EnableSpacePortOrOther : Component, IAuthoredComponent
{
    /// <summary>The paths of two objects below this one.</summary>
    public string spacePort = "", other = "";

    [Id<FlagIds>] public string storyPrefsKey = TravelFlags.SpacePort;

    protected override void OnActivated()
    {
        var isOpen = StoryPrefs.GetBool(storyPrefsKey);
        Owner.Get<ModuleGate>()?.IsActive = isOpen;
        if (spacePort != "") Owner.Find(spacePort)?.Active = isOpen;
        if (other != "") Owner.Find(other)?.Active = !isOpen;
    }
}
