namespace Tests;

/// <summary>
/// The party of the late save, on errands that an adventurer would not think of. Journeys are skipped, but only to
/// planets that the star map leads to; whatever is done at a place is done by clicks.
/// </summary>
sealed class Veterans : IDisposable
{
    readonly Hands hands;

    public Veterans()
    {
        Adventurer = new(Journey.Game, new(Seed: 1));
        hands = new(Journey.Game);
        Adventurer.Begin();
        ReturnToHub();
    }

    public Journey Journey { get; } = new(StoredSaves.Disk(StoredSaves.Late));
    public Adventurer Adventurer { get; }

    public static PlanetaryModuleData Planet => PlanetaryTravelManager.Instance.CurrentModule!;

    static GroundCombatManager Battle => GroundCombatManager.Instance;

    public void Dispose() => Journey.Dispose();

    /// <summary>Reads, fights and answers whatever comes first.</summary>
    public void ReturnToHub() => Adventurer.PlayUntil(() => Adventurer.IsAtHub);

    /// <summary>Each as soon as it can be clicked. What is said meanwhile is read.</summary>
    public void Click(params string[] buttons)
    {
        foreach (var button in buttons) ClickOneOf(button);
    }

    public void ClickOneOf(params string[] buttons) => Until(() => hands.Try(buttons));

    public void Until(Func<bool> reached) => Journey.Game.RunUntil(() =>
    {
        if (reached()) return true;
        if (StoryManager.Instance.WaitingChatInput || MissionStartManager.Instance.UI.IsOpen) hands.Player.ClickBeside();
        else hands.Player.Step();
        return false;
    }, atMost: 200);

    public void Land(string planet)
    {
        Assert.True(Agenda.CanReach(planet), $"No way leads to {planet}.");
        Journey.Land(planet);
    }

    /// <param name="place">A map object, or the name of a gate.</param>
    public void Visit(string planet, string place, params string[] buttons)
    {
        Land(planet);
        if (Array.Find(Planet.NodeDecorators, entry => entry.ResourcesPath == place) is { } found) Walking.GoDownAt(found.ID);
        else Walking.GoDownAt(place);
        Click(buttons);
    }

    public void Board(params string[] buttons)
    {
        Click("shiprecall");
        Adventurer.PlayUntil(() => Adventurer.IsAtHub && HUBManager.Instance.CurrentHUB == HUB.Bridge);
        Click(buttons);
    }

    public void HearCredits()
    {
        if (HUBManager.Instance.CurrentHUB != HUB.Bridge) Board();
        Click("mission");
        Answer(2);
        Until(() => Adventurer.SeesCredits);
    }

    public void Rest(string planet)
    {
        Visit(planet, LandingRules.SpaceportOf(planet), "medbay");
        ReturnToHub();
    }

    public void Buy(string planet, int amount, params string[] items)
    {
        Visit(planet, planet + "_CITY", "shop");
        foreach (var item in items)
        {
            Until(() => ShopManager.Instance.UI.IsReady);
            Click([item, "trade", .. Enumerable.Repeat("more", amount - 1), "confirm"]);
        }
        Leave(ShopManager.Instance.UI);
    }

    /// <summary>From the three weapon masters, all upgrades whose ids begin like that.</summary>
    public void Upgrade(Character hero, string kind = "")
    {
        var workshop = WeaponsmithManager.Instance.UI;
        foreach (var (planet, smith) in ((string, string)[])
            [("NEO_TOKEEO", "SMITH_ANVIL"), ("CORALIFREY", "SMITH_TONGS"), ("DERRANON", "SMITH_MAVIS")])
        {
            Visit(planet, smith, "weaponmaster");
            Until(() => workshop.IsReady);
            foreach (var key in workshop.Offers.Select(offer => offer.Key).ToArray())
                if (key.StartsWith(kind) && key.EndsWith($" {hero.Class}")) Click(key, "trade", "confirm");
            Leave(workshop);
        }
    }

    /// <summary>Hands a trader the minerals that are asked for.</summary>
    public void Swap(string planet, string trader)
    {
        Land(planet);
        Walking.GoDownAt(Planet.NodeTalkData.Single(talk => talk.MissionID == trader).NodeID);
        Click("npctalk");
        Answer(0);
        ReturnToHub();
    }

    public void Answer(int choice) => Until(() => ChoiceManager.Instance.UI is { IsOpen: true, TakesAnswers: true } window
        && hands.Try(window.Buttons.ElementAt(choice)));

    /// <summary>A new hero takes the first chair.</summary>
    public Character Recruit(RoleplayerType type, Races race, Classes trade)
    {
        Board("cryochambers", "chair button 1", "monitor 1");
        var creation = CharacterCreationManager.Instance;
        Until(() => creation.UI.IsOpen);
        hands.Player.Wait(.5);
        hands.Player.Type($"Ugga {CharacterManager.Instance.Characters.Count}");
        Func<bool>[] shows =
            [() => creation.Current!.Roleplayer == type, () => creation.Current!.Race == race, () => creation.Current!.Classe == trade];
        foreach (var (card, isShown) in creation.UI.Canvas.GetAllBelow<CharacterCreationInformationBox>().Zip(shows).ToArray())
        {
            foreach (var arrow in card.GetAllBelow<ArrowButtonUI>().ToArray())
                while (!isShown() && hands.Try(arrow)) { }
            Assert.True(isShown());
        }
        Click("done", "leave");
        ReturnToHub();
        return CharacterManager.Instance.CharacterChair(Chairs.All[0])!;
    }

    /// <summary>
    /// Buys the skills on the hero's sheet,
    /// and drags them into the slots after the class's own, and the gadgets into theirs.
    /// </summary>
    public void Equip(Character hero, string[] skills, params string[] gadgets)
    {
        var sheet = CharacterSheetManager.Instance.UI;
        Click($"monitor {Chairs.All.IndexOf(hero.Chair) + 1}");
        foreach (var (slot, skill) in skills.Index())
        {
            Until(() =>
            {
                if (!hands.Try("GENERAL-YES"))
                    hands.Drag(sheet.SkillUI.Entries.FirstOrDefault(tile => tile.Thing!.SkillID == skill), $"skill slot {slot + 2}");
                return hero.Combat.Skills.Slots.Contains(skill);
            });
        }
        Click("INVENTORY-TITLE");
        foreach (var (slot, gadget) in gadgets.Index())
        {
            Until(() =>
            {
                hands.Drag(sheet.InventoryUI.Entries.FirstOrDefault(tile => tile.Thing == gadget), $"gadget slot {slot + 1}");
                return hero.Combat.Inventory.EquippedGadgets.Contains(gadget);
            });
        }
        Leave(sheet);
    }

    /// <summary>Challenges so many of those who live in a planet's lair.</summary>
    public void Challenge(string planet, int monsters)
    {
        Visit(planet, $"LAIR_{planet}_1", ["combat", .. Enumerable.Repeat("GENERAL-ADD", monsters), "GENERAL-FIGHT"]);
        Until(() => Battle.IsInCombat);
    }

    /// <summary>The others let their turns go by. Without a skill it is a plain attack.</summary>
    public void TakeTurn(Character hero, string? skill = null)
    {
        Until(() =>
        {
            if (Battle.AwaitsOrder && Battle.CurrentFighter!.Character != hero) Strategy(Battle.UI.WaitCommand);
            return Battle.AwaitsOrder && Battle.CurrentFighter!.Character == hero;
        });
        var button = skill == null ? Battle.UI.AttackCommand : Battle.UI.SkillsCommand.First(one => one.Skill?.SkillID == skill);
        Until(() => Press(button));
        Until(() => !Battle.AwaitsOrder
            || Battle.Fighters.Values.ToArray()
                .Any(target => target is { Selectable: true, IsDead: false } && hands.Try(target.Sprite.Figure)));
        Until(() => !Battle.AwaitsOrder);
    }

    public void Flee() => Until(() =>
    {
        if (Battle.AwaitsOrder) Strategy(Battle.UI.RunCommand);
        hands.Try("GENERAL-OK");
        return !Battle.IsInCombat;
    });

    void Strategy(CommandButtonUI command)
    {
        if (!Press(command)) Press(Battle.UI.StrategyCommand);
    }

    bool Press(CommandButtonUI button) => hands.Try(button.GetBelow<Tile>());

    void Leave(WindowUI window)
    {
        Until(() =>
        {
            hands.Close(window);
            return !window.IsOpen;
        });
        ReturnToHub();
    }
}
