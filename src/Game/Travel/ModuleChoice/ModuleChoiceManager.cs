using Engine.Scene;

namespace Orvane.TravelSystem;

/// <summary>Lets the player open one of the sealed envelopes. The others are kept for another evening.</summary>
public sealed class ModuleChoiceManager : Singleton<ModuleChoiceManager>, IManager
{
    /// <summary>The star system in which the planets of all packs lie; also the flag that opens it.</summary>
    const string OuterRim = "OUTER_RIM";

    List<CustomModuleData> moduleChoices = [];
    CustomModuleData? currentModuleData;

    public ModuleChoiceUI UI { get; private set; } = null!;

    /// <summary>Its listeners hear of the next choice, and are then forgotten.</summary>
    public Signal<CustomModuleData> OnChoiceEnterAction { get; } = new();

    public static void Open(IEnumerable<CustomModuleData> packs) => GameManager.Instance.StartManager(Instance, [packs.ToArray()]);

    public void OnStartManager(object[] list)
    {
        currentModuleData = null;
        moduleChoices = [.. (list.FirstOrDefault() as CustomModuleData[] ?? []).DistinctBy(pack => pack.Name)];
        UI.Setup(moduleChoices, OnClickOption);
    }

    public void OnEndManager() => UI.CloseWindow();

    public void OnClickOption(CustomModuleData moduleData)
    {
        currentModuleData = moduleData;
        MessageBoxManager.Instance.NewMessage(new MessageData("MODULE_CHOICE-TITLE", "MODULE_CHOICE-CONFIRMATION",
            new OptionData("GENERAL-CANCEL", null, ButtonKind.No), new OptionData("GENERAL-OK", OnClickConfirm, ButtonKind.Yes))
        {
            Subtitle = moduleData.TitleKey,
            Thumb = StoryNPC.NPCPath + "Things/NPC_Envelopes",
            EnterSaysYes = true,
        });
    }

    public void OnClickConfirm()
    {
        OpenCurrentModule();
        UI.CloseWindow();       // before the story goes on: it may well offer the next envelope at once
        var listeners = OnChoiceEnterAction.Handlers;
        OnChoiceEnterAction.RemoveAll();
        foreach (var listener in listeners) listener(currentModuleData!);
    }

    public void OpenCurrentModule()
    {
        var pack = currentModuleData!;
        var campaign = GameManager.Instance.SlotData.CampaignData;
        campaign.EnabledBiomes.Add(pack.Biome);
        foreach (var planet in pack.Planets) StoryPrefs.SetBool(planet, true);
        moduleChoices.Remove(pack);
        campaign.ModulesNotSelected = moduleChoices.ConvertAll(other => other.Name);

        StoryPrefs.SetBool(OuterRim, true);
        foreach (var place in SystemModuleGenerator.Load(OuterRim)!.GetTravelSystemDatas()) campaign.CosmaraData.UpdateTravelSystem(place);

        var composer = MissionCreateManager.Instance;
        composer.AddMissionCreateType(ComposerRules.Class, null, dataVisibility: true, ComposerRules.StartingReputation);
        var option = "CLASS-" + pack.CharacterClass.ToString().ToUpperInvariant();
        composer.AddMissionCreateData(ComposerRules.Class, 0, option, null, dataVisibility: true, ComposerRules.StartingReputation);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<ModuleChoiceUI>(CanvasOrder.MODULE_CHOICE);
    }
}
