using Engine.Content;
using Engine.Scene;

namespace Orvane.GroundCombat.Skills;

/// <summary>One hero's skills on a map. Here anybody whose dice are high enough can learn any skill, whatever the class.</summary>
public sealed class SkillSheetManager : Singleton<SkillSheetManager>, IManager
{
    public SkillSheetUI UI { get; private set; } = null!;
    public Character CharacterSelected { get; private set; } = null!;

    /// <summary>Every skill that a hero can have. Read when the map is first opened.</summary>
    public IReadOnlyList<Skill> Skills => field ??=
        [.. ContentFolder.Shipped.All(ResourcesPath.SKILLS.TrimEnd('/')).Select(file => Skill.Template(file.Path)).OfType<Skill>()];

    /// <summary>The sheet stays with the hero that it was opened for.</summary>
    public bool BlockArrows { get; set; }

    /// <summary>Raised by the cross; the hero's values may have changed.</summary>
    public Signal Closed { get; } = new();

    /// <summary>Opens as the only screen.</summary>
    public static void Open(Character character) => GameManager.Instance.StartManager(Instance, [character]);

    public static void OpenBeside(Character character) => GameManager.Instance.StartSubManager(Instance, [character]);

    public void OnStartManager(object[] list) => Setup((Character)list[0]);

    public void OnEndManager()
    {
        if (UI.IsOpen) UI.CloseWindow();
    }

    public void Setup(Character character)
    {
        CharacterSelected = character;
        UI.OpenWindow();
    }

    public void ChangeCharacter(bool right)
    {
        if (BlockArrows) return;
        if (CharacterManager.Instance.GetNextCharacterChair(CharacterSelected.Chair, right) is { } next) Setup(next);
    }

    /// <summary>A seated hero's character sheet follows. Where this was the only screen, the hub comes back below it.</summary>
    public void CloseWindow()
    {
        BlockArrows = false;
        UI.CloseWindow();
        Closed.Raise();
        if (GameManager.Instance.ActiveManager == this) HUBManager.Open(HUB.None);
        CharacterSheetManager.Instance.CloseWindow();
        if (CharacterSelected.Chair != ChairTable.NONE)
            CharacterSheetManager.Instance.OpenCharacterSheet(CharacterSelected.Chair, levelUp: false);
    }

    public bool CheckSkillPoints(Skill skill) => CharacterSelected.CanAfford(skill);

    public bool CheckPrerequesite(Skill.Prerequisite prerequisite) => prerequisite.IsMetBy(CharacterSelected.Combat.TotalAttributes);

    /// <summary>It is bought already, or points and dice are enough.</summary>
    public bool IsWithinReach(Skill skill) =>
        CharacterSelected.HasBought(skill) || (CheckSkillPoints(skill) && skill.Needs.All(CheckPrerequesite));

    public bool IsLocked(Skill skill) => CharacterSelected.Combat.Skills.ClassSkills.Any(own => own.Locked && own.SkillID == skill.SkillID);

    /// <summary>Into the selected slot, or without one into the first that is free.</summary>
    public void EquipSkill(Skill skill)
    {
        var slot = UI.SelectedCharacterSkill?.Slot ?? CharacterSelected.GetFreeSlot();
        if (slot < 0)
        {
            World.Get<UiSounds>().Play(UiSounds.Refused);
            MessageBoxManager.Instance.NewMessage(MessageData.Notice("CHAR_SHEET-EQUIPPED_SKILLS", "GENERAL-NO_SLOTS"));
            return;
        }
        CharacterSelected.PutSkill(skill, slot);
        UI.UpdateSkillInformation();
    }

    public void UnequipSkill(Skill skill)
    {
        World.Get<UiSounds>().Play(UiSounds.Cancel);
        CharacterSelected.RemoveSkill(skill);
        UI.UpdateSkillInformation();
        UI.InformationSkillSelected(null);
    }

    /// <summary>
    /// Buys a skill without a question. As on the skills tab, the hero puts it on if a slot is free, and it stays in sight.
    /// </summary>
    public void BuySkill(Skill skill)
    {
        if (!IsWithinReach(skill)) return;
        CharacterSelected.BoughtSkill(skill);
        var slot = UI.SelectedCharacterSkill is { Skill: null } chosen ? chosen.Slot : CharacterSelected.GetFreeSlot();
        if (slot >= 0) CharacterSelected.PutSkill(skill, slot);
        UI.UpdateSkillInformation();
        UI.InformationSkillSelected(skill);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        UI = InterfaceManager.Instance.Install<SkillSheetUI>(CanvasOrder.SKILL_SHEET);
    }
}
