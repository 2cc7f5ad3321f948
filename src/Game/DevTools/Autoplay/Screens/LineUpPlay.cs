/*
 * Builds a line-up one enemy per call and then starts the fight. Wanted lists the enemies in
 * order, and the size of the line-up so far tells which is due. If no fight can start with an
 * empty line-up, the window is closed.
 */
namespace Orvane.DevTools.Autoplay;

/// <summary>Challenges those whom a mission wants beaten: a leader with one of its pack, others two or three at a time.</summary>
sealed class LineUpPlay(Hands hands) : IScreenPlay
{
    public bool IsShown => Setup.UI.IsOpen;

    static GroundCombatSetupManager Setup => GroundCombatSetupManager.Instance;

    public void Act()
    {
        // Three heroes face at most two enemies, and a lone hero still faces one. With one enemy
        // lined up, index 1 is due; past the end, missing is null and the fight is tried.
        var missing = Wanted().Take(Math.Max(1, CharacterManager.Instance.MainCharacters.Count - 1)).ElementAtOrDefault(Setup.LineUp.Count);
        var next = Setup.Enemies.Find(enemy => enemy.ID == missing);
        if (next != null && Setup.CanAdd(next)) hands.Try(Setup.UI.Current == next ? "GENERAL-ADD" : "next");
        else if (!hands.Try("GENERAL-FIGHT") && Setup.LineUp.Count == 0) hands.Close(Setup.UI);
    }

    static IEnumerable<string?> Wanted()
    {
        var missions = MissionManager.Instance.GetAllMissionsOnLocal();
        if (missions.Any(mission => mission.Type == MissionType.CollectDrop)) return Enumerable.Repeat(Setup.Enemies[0].ID, 3);
        if (missions.Select(mission => mission.CurrentCreateMission).OfType<HuntMissionInfo>().FirstOrDefault() is not { } hunt)
            return missions.SelectMany(mission => mission.EnemiesToDefeat).Select(enemy => enemy.EnemyId);
        var pack = Enumerable.Repeat(StoryPrefs.GetString(BattleFlags.HuntMinion), hunt.EliteCount);
        return hunt.EliteDefeated ? pack : pack.Take(1).Prepend(StoryPrefs.GetString(BattleFlags.HuntTarget));
    }
}
