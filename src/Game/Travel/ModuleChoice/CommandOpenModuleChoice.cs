using Engine.Content;
using Engine.Flow;

namespace Orvane.Mission;

/// <summary>Offers its own packs and those left over from before. The story goes on when one is opened, or when none is left.</summary>
public sealed class CommandOpenModuleChoice : Command
{
    [Id<CustomModuleIds>] public List<string> defaultChoices = [];

    protected override void OnEnter()
    {
        StoryManager.Instance.Clean();
        var names = defaultChoices.Concat(GameManager.Instance.SlotData.CampaignData.ModulesNotSelected);
        var packs = names.Select(CustomModuleData.Load).OfType<CustomModuleData>().ToArray();
        if (packs.Length == 0)
        {
            Continue();
            return;
        }
        ModuleChoiceManager.Instance.OnChoiceEnterAction.Add(OnChosen);
        ModuleChoiceManager.Open(packs);
    }

    void OnChosen(CustomModuleData pack) => Continue();
}
