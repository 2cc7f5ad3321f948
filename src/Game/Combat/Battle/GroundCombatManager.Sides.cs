/*
 * Builds the two sides of a battle. StartBattle calls StartFightersController, which puts up the
 * enemies, then the heroes, then the companions, and last rolls the order of turns, so everybody
 * must have joined by then. Each new fighter takes Fighters.Count as its combat id and goes
 * through Join, which enters it in the shared lists. AddFighterEnemy also serves summons in
 * mid-battle, and SetupOnlyFormation uses the party's half alone. An enemy id without a template
 * is replaced, while a companion without one is left out.
 */
using Engine.Scene;
using Orvane.GroundCombat.Commands;

namespace Orvane.GroundCombat;

/// <summary>Puts enemies, heroes and companions on the field. Combat ids are given in that order.</summary>
public sealed partial class GroundCombatManager
{
    /// <summary>
    /// Adds an enemy, also in the middle of a battle: whoever is summoned acts last, and adds to the spoils like all others.
    /// </summary>
    public Fighter AddFighterEnemy(string id, int level, FormationTile tile)
    {
        if (!World.Get<Templates>().Has(FighterTemplates.Enemies + id))
        {
            Log.Error($"[GroundCombatManager] There is no enemy \"{id}\".");
            // The new id is kept from here on, so Result.EnemyIDs names the fighter that really
            // stands there, not the one asked for.
            id = LocalEnemy();
        }
        var enemy = Ground.Instantiate<FighterEnemy>(FighterTemplates.Enemies + id)!;
        level = Math.Max(1, level);     // recipes and summons may count down from a low level
        enemy.Level = level;
        enemy.ID = id;
        enemy.FighterType = TypeFighter.ENEMY;
        if (enemy.IsLarge && tile.IsBack()) tile = tile.OtherRow();
        enemy.Setup(Fighters.Count, tile, FormationTileSide.Right);
        Join(enemy, FightersRight);
        // Stays true once a boss has joined, whoever comes after; StartFightersRight sets it back.
        HasBoss |= enemy.Boss;
        enemy.UpdateAttributes();
        enemy.FighterStatus.SetFormationStatus();       // last: counting the values anew would wipe the bonus of the row

        var points = Enum.GetValues<BaseAttribute>().Sum(enemy.Attributes.GetBaseAttribute);
        Result.AttributesPoints.Add(new(level, points));
        Result.TotalCredits += GameFormulas.Credits(level, points);
        if (enemy.PickItem(recipe.HasPerk3(), recipe.HasPerk4()) is { } drop) Result.Itens.Add(drop);
        Result.EnemyIDs.Add(id);
        return enemy;
    }

    void StartFightersController(EnemyRecipe[] enemies)
    {
        // Five enemies get the ids 0 to 4, and four heroes 5 to 8. Equal initiative keeps that
        // order, so an enemy goes before a hero who rolled the same.
        StartFightersRight(enemies);
        StartFightersLeft();
        HealthAtStart = DamageRules.ShareOfHealth(FightersLeft.OfType<FighterCharacter>().Select(hero => hero.Health));
        foreach (var fighter in turnOrder) GroundCombatFX.Instance.DisableFX(fighter, waitTime: false);
        RollInitiative();
    }

    void StartFightersRight(EnemyRecipe[] enemies)
    {
        HasBoss = false;
        foreach (var enemy in enemies) AddFighterEnemy(Resolve(enemy.ID), enemy.Level, enemy.Formation);
        // Runs once, when the starting enemies have added their credits; whoever is summoned later
        // adds credits without this factor.
        if (recipe.HasPerk1()) Result.TotalCredits = RewardRules.CreditsWithPerk(Result.TotalCredits);
    }

    /// <summary>Heroes and companions wait out of sight for their entrance.</summary>
    void StartFightersLeft()
    {
        var party = CharacterManager.Instance;
        var companions = (GameManager.Instance.SlotData?.PlayerData.PartyMember ?? []).Where(member => member.PartyID != "").ToList();
        foreach (var hero in party.MainCharacters)
        {
            // Written back to the hero, so that the tile is still there for the next battle.
            if (hero.Formation == FormationTile.NONE) hero.Formation = party.FreeTile();
            Join(FighterCharacter.Create(hero, Fighters.Count), FightersLeft);
        }
        foreach (var member in companions)
        {
            if (member.Formation == FormationTile.NONE) member.Formation = party.FreeTile();
            AddCompanion(member, party.GetAverageCharactersLevel());
        }
        foreach (var fighter in FightersLeft)
        {
            if (fighter.IsDead) fighter.SpriteAnimation.Death(true);
            fighter.Owner.Active = false;
        }
    }

    void AddCompanion(PartyMember member, int level)
    {
        // Nothing has joined yet, so a missing template uses up no combat id and the battle goes
        // on without this companion.
        if (Ground.Instantiate<FighterNPC>(FighterTemplates.Companions + member.PartyID) is not { } companion)
        {
            Log.Error($"[GroundCombatManager] There is no companion \"{member.PartyID}\".");
            return;
        }
        companion.FighterType = TypeFighter.NPC;
        companion.PartyMember = member;
        companion.ID = member.PartyID;
        companion.Level = level;
        companion.Setup(Fighters.Count, member.Formation, FormationTileSide.Left);
        companion.Attributes.Weapon = GameFormulas.EnemyExtraWeapon(level) + GameFormulas.NPC_WEAPON_BASE;
        companion.UpdateAttributes();
        companion.FighterStatus.SetFormationStatus();
        Join(companion, FightersLeft);
    }

    void Join(Fighter fighter, List<Fighter> side)
    {
        turnOrder.Add(fighter);
        // The entry stays when an enemy is cleared away. Taking it out would lower Fighters.Count,
        // and a later summon could get an id that is in use.
        Fighters[fighter.CombatID] = fighter;
        side.Add(fighter);
        Ground.SetFormation(fighter);
    }

    /// <summary>A placeholder is whoever is hunted at this gate, or else somebody who lives here.</summary>
    string Resolve(string id)
    {
        // Other ids pass unchanged, even unknown ones; AddFighterEnemy catches those.
        if (id is not (EnemyIdsInCode.Minion or EnemyIdsInCode.Elite)) return id;
        var game = GameManager.Instance;
        if (game.SlotData.CampaignData.SideMission is not { Type: MissionType.Hunt, TargetLocations: [var place, ..] }
            || place.LocationName != game.CurrentGateId)
            return LocalEnemy();
        var hunted = StoryPrefs.GetString(id == EnemyIdsInCode.Minion ? BattleFlags.HuntMinion : BattleFlags.HuntTarget);
        return string.IsNullOrEmpty(hunted) ? EnemyIdsInCode.Fallback : hunted;
    }

    string LocalEnemy()
    {
        var residents = GameManager.Instance.LastActiveTravel?.HexGenerator.CurrentModule?.GroundEnemies ?? [];
        // Residents without a template are dropped before the draw, so AddFighterEnemy need not
        // check the result again.
        var known = residents.Select(enemy => enemy.ID ?? "")
            .Where(id => World.Get<Templates>().Has(FighterTemplates.Enemies + id)).ToList();
        return known.Count > 0 ? World.Dice.Pick(known) : EnemyIdsInCode.Fallback;
    }
}
