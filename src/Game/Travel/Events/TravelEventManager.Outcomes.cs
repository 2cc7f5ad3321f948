/*
 * Turns a chosen answer into its effects. ProcessOutCome clears what the previous answer left,
 * records the answer for an achievement, and runs the outcomes in order through DoOutcome and
 * Apply. Credits, experience, health and losses are applied at once and listed in eventLootResult,
 * which the manager hands to the loot window; won items are only listed. Fights set flags and
 * parameters for whoever started the event to read. Numbers come from the text of an outcome, so
 * the handlers decide what an unreadable one means.
 */
using static Orvane.TravelSystem.OutcomeData;

namespace Orvane.TravelSystem;

/// <summary>What the answers of an event give, take and start.</summary>
public sealed partial class TravelEventManager
{
    // Words that stand in an outcome's value in the place of an item's id.
    internal const string RandomMineral = "RandomMineral", RandomGadget = "RandomGadget", RandomConsumable = "RandomConsumable";

    readonly List<ItemInfo> eventLootResult = [];

    /// <summary>What the loot window lists for the last answer.</summary>
    public IReadOnlyList<ItemInfo> EventLootResult => eventLootResult;

    static CharacterManager Party => CharacterManager.Instance;

    public void ProcessOutCome(TravelEvent travelEvent, BaseAttribute attribute)
    {
        // The list and the fight parameters outlive an event, so they are emptied before the first
        // outcome. ResetParameters clears only the two flags, which is why the recipe and the duel
        // parameters are reset beside it.
        eventLootResult.Clear();
        ResetParameters();
        RecipePath = "";
        SpaceBattleParams = new();
        CountAnswer(travelEvent.TravelEventData, attribute);
        foreach (var outcome in travelEvent.TravelEventData.GetAttributeEventData(attribute)!.Outcome)
            DoOutcome(travelEvent, outcome, travelEvent.GetCharacter(attribute)!);
    }

    /// <summary>
    /// Runs once per outcome, so an answer with three outcomes sends three analytics events. It
    /// adds to the loot list without clearing it; only ProcessOutCome does that.
    /// </summary>
    public void DoOutcome(TravelEvent travelEvent, OutcomeData outcomeData, Character selectedCharacter)
    {
        var data = travelEvent.TravelEventData;
        AnalyticsManager.SendAnalytics("eventReply",
            new() { ["event"] = data.LocalizationID, ["eventOption"] = outcomeData.Type.ToString() }, sendPlaytime: true);
        Apply(outcomeData, selectedCharacter);
        if (data.Group != "") TravelEventPoolData.RemoveGroup(data.Group);
    }

    /// <summary>Whoever has given all four answers to one event has seen it all.</summary>
    static void CountAnswer(TravelEventData data, BaseAttribute attribute)
    {
        var achievements = AchievementsManager.Instance;
        // The closing dash keeps EVENT_A from counting the answers of EVENT_AB. Repeating an
        // answer rewrites its key, so the count grows only with a different one.
        var prefix = $"event-{data.LocalizationID}-";
        achievements.ProgressPrefs[prefix + attribute] = 1;
        if (achievements.ProgressPrefs.Keys.Count(key => key.Contains(prefix)) == Enum.GetValues<BaseAttribute>().Length)
            achievements.UpdateAchievementValue("allaboutpoints", -1);
    }

    /// <summary>
    /// A type without a case, such as Nothing, changes nothing and lists nothing.
    /// </summary>
    void Apply(OutcomeData outcome, Character hero)
    {
        switch (outcome.Type)
        {
            case OutcomeType.Gold: GiveCredits(outcome); break;
            case OutcomeType.XP: GiveExperience(outcome, "XPParty", [.. Party.MainCharacters]); break;
            case OutcomeType.XPSingle: GiveExperience(outcome, "XPSingle", [hero]); break;
            case OutcomeType.GroundCombat: PrepareFight(outcome); break;
            case OutcomeType.SpaceBattle: PrepareDuel(outcome); break;
            case OutcomeType.RecoverSelfHP:
                Recover(outcome, "HPSingle", share => Party.RecoverMainCharacterHP(hero, share, playSFX: true), Hurt, [hero]);
                break;
            case OutcomeType.RecoverPartyHP:
                Recover(outcome, "HPParty", share => Party.RecoverMainCharactersHP(share, playSFX: true), Hurt, Party.MainCharacters);
                break;
            case OutcomeType.RecoverSelfSP:
                Recover(outcome, "SPSingle", share => Party.RecoverMainCharacterSP(share, hero, playSFX: true), Tire, [hero]);
                break;
            case OutcomeType.RecoverPartySP:
                Recover(outcome, "SPParty", share => Party.RecoverMainCharactersSP(share, playSFX: true), Tire, Party.MainCharacters);
                break;
            case OutcomeType.EarnItem: EarnItems(outcome.FirstPart, Quantity(outcome)); break;
            case OutcomeType.LoseItem: LoseItems(outcome.FirstPart, Quantity(outcome)); break;
            case OutcomeType.RandomTravel: JumpAtRandom(); break;
            case OutcomeType.QuestUpdate: UpdateSideMission(outcome); break;
            case OutcomeType.Reputation: GiveReputation(outcome); break;
        }
    }

    void List(string entry, int quantity) => eventLootResult.Add(new(ItemRules.OutcomePrefix + entry, quantity));

    /// <summary>
    /// "ITM-Rat_Burger:3" gives 3. A missing second part, or one that is no whole number, gives 1.
    /// </summary>
    static int Quantity(OutcomeData outcome) => outcome.SecondPart is { } text ? EventValues.Whole(text) ?? 1 : 1;

    /// <summary>A party that has less than the price loses what it has, and only that is listed.</summary>
    void GiveCredits(OutcomeData outcome)
    {
        if (EventValues.Whole(outcome.Value) is not { } credits) return;
        // Must be read before the credits change: a price of 300 with 120 held lists -120, but
        // read afterwards it would find the purse already emptied.
        var stake = TravelEventRules.CreditsAtStake(credits, InventoryManager.Instance.Credits);
        InventoryManager.Instance.UpdateCredits(credits);
        List("Gold", credits < 0 ? -stake : credits);
    }

    void GiveExperience(OutcomeData outcome, string entry, Character[] heroes)
    {
        var experience = GameFormulas.Experience(EventValues.Whole(outcome.Value) ?? 0, 1, 1);
        // One line stands for the whole group: the most that one of these heroes earns, worked out
        // before experience is given. Max throws on an empty array.
        List(entry, heroes.Max(hero => Party.ExperienceEarned(hero, experience)));
        foreach (var hero in heroes) Party.GiveXP(hero, experience, quest: false);
    }

    void GiveReputation(OutcomeData outcome) => List("Reputation",
        ReputationManager.Instance.UpdateReputation(EventValues.Whole(outcome.Value) ?? 0, showVisualUpdate: false));

    void PrepareFight(OutcomeData outcome)
    {
        GroundCombat = true;
        ScenarioManager.Instance.SetBridgeBattleScenario();
        // "Recipe:Rats" points to Rats in the recipe folder. Another first part leaves the path
        // empty, as ProcessOutCome set it.
        if (outcome.FirstPart == "Recipe") RecipePath = TravelEventLibrary.RecipeFolder + outcome.SecondPart;
        List("GroundCombat", 1);
    }

    void PrepareDuel(OutcomeData outcome)
    {
        SpaceBattle = true;
        if (outcome.FirstPart == "SpaceshipStart")
        {
            // "SpaceshipStart:0" lets the player begin; another second part, or none, lets the
            // enemy begin. The enemy then rolls with the campaign's own spaceship dice.
            SpaceBattleParams.SpaceshipStartBattle = outcome.SecondPart == "0" ? StartBattle.Player : StartBattle.Enemy;
            SpaceBattleParams.SpaceshiepEnemy.PowerDice = GameManager.Instance.SlotData.CampaignData.SpaceshipDice;
        }
        List("SpaceBattle", 1);
    }

    /// <summary>No percentage, or 0, fills up; a gain is a share of the maximum, a loss one of what is left.</summary>
    void Recover(OutcomeData outcome, string entry, Action<float> gain, Action<Character, float> lose, IEnumerable<Character> losers)
    {
        // An empty value counts as 0 and so fills up. One that Share cannot read ends here, with
        // nothing changed and nothing listed.
        if ((outcome.Value == "" ? 0 : EventValues.Share(outcome.Value)) is not { } share) return;
        if (share >= 0)
        {
            gain(share == 0 ? 1 : share);
            List(entry, 1);
            return;
        }
        // A gain is one call that knows its heroes; a loss is worked out hero by hero, from what
        // that hero has now.
        foreach (var hero in losers) lose(hero, -share);
        List(entry + "-Remove", -1);
    }

    /// <summary>
    /// The floor of 1 keeps a loss from killing: HP 1 less half is rounded to 0, and stays 1.
    /// </summary>
    static void Hurt(Character hero, float share) => hero.HP = TravelEventRules.AfterLoss(hero.HP, share, least: 1);

    static void Tire(Character hero, float share) => hero.SP = TravelEventRules.AfterLoss(hero.SP, share, least: 0);

    /// <summary>Lists items that were won. The loot window puts them into the inventory.</summary>
    void EarnItems(string id, int quantity)
    {
        var loot = LootManager.Instance;
        var level = Party.GetAverageCharactersLevel();
        Func<int, ItemInfo>? draw = id switch
        {
            "" => loot.GetRandomItem,
            RandomGadget => loot.GetRandomGadget,
            RandomConsumable => loot.GetRandomConsumable,
            _ => null,
        };
        // A mineral is picked once for the whole quantity, so "RandomMineral:3" gives three of one
        // kind. The draws below run once per piece, so "RandomGadget:3" gives three entries that
        // may differ.
        if (draw == null) eventLootResult.Add(new(id == RandomMineral ? World.Dice.Pick(Minerals.All).ItemID() : id, quantity));
        else
            for (var i = 0; i < quantity; i++) eventLootResult.Add(draw(level));
    }

    /// <summary>Takes items away. Only what the party really loses is listed.</summary>
    void LoseItems(string id, int quantity)
    {
        var inventory = InventoryManager.Instance;
        if (id == RandomConsumable)
        {
            // Asks again after every removal and stops early when nothing comes back: 2
            // consumables held and 3 asked takes 2.
            for (var i = 0; i < quantity && inventory.GetRandomConsumableInInventory() is { Length: > 0 } owned; i++) Take(owned, 1);
        }
        else if (quantity > 0 && id != "" && inventory.HasItem(id, quantity))
        {
            Take(id, quantity);
            inventory.CheckEconomicsAchievement(id);
        }

        void Take(string item, int count)
        {
            inventory.RemoveItemFromInventory(item, count);
            eventLootResult.Add(new(item, -count));
        }
    }

    void JumpAtRandom()
    {
        var space = SpaceTravelManager.Instance;
        // An event can also play where no space map is laid; then there is no node to go to, and
        // the outcome does nothing.
        if (space.HexGenerator.IsLaid) space.ShipAgent.GoToNode(World.Dice.Pick(space.HexGenerator.ActiveNodes));
    }

    void UpdateSideMission(OutcomeData outcome)
    {
        if (GameManager.Instance.SlotData.CampaignData.SideMission is not { } mission)
        {
            List("QuestUpdate", Quantity(outcome));
            return;
        }
        var change = EventValues.Whole(outcome.SecondPart) ?? 0;
        switch (mission.CurrentCreateMission)
        {
            case HuntMissionInfo hunt:
                // With 2 left and a change of -3, the count becomes 1 if the elite is already
                // defeated, and 0 if it still has to be fought.
                hunt.EliteCount = Math.Max(hunt.EliteDefeated ? 1 : 0, hunt.EliteCount + change);     // only a fight can end a hunt
                StoryPrefs.SetInt(MissionFlags.HuntMinionCount, hunt.EliteCount);
                break;
            case CollectMissionInfo collect:
                // The floor of 1 keeps an answer from finishing the collection: 2 with a change of
                // -5 becomes 1.
                collect.CollectCount = Math.Max(1, collect.CollectCount + change);
                StoryPrefs.SetInt(MissionFlags.CollectCount, collect.CollectCount);
                break;
            case InterceptMissionInfo { Enemies: [.., var last] } intercept when change < 0: intercept.RemoveEnemy(last.Name); break;
        }
        List("QuestUpdate", change);
    }
}
