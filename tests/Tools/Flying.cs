using Engine.Ui;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Tests;

/// <summary>How a party that has been through the opening gets about in space.</summary>
static class Flying
{
    public static SpaceTravelManager Space => SpaceTravelManager.Instance;

    /// <summary>The name of the place at which the ship rests.</summary>
    public static string? Here => Space.ShipAgent.hasPath ? null : Space.CurrentShipGate?.GateName;

    public static Node NodeOf(string gate) => Space.GetGate(gate)!.GetNode()!;

    public static void Set(params string[] flags)
    {
        foreach (var flag in flags) StoryPrefs.SetBool(flag, true);
    }

    extension(Journey journey)
    {
        /// <summary>Nothing has to be explained any more.</summary>
        public void OpenSystem(string system = "ALPHA_SYSTEM", string gate = "TANTON", params string[] flags)
        {
            Set([StoryFlags.PlayerCreated, StoryFlags.StoryStarted, TravelFlags.SpaceTutorial, TravelFlags.PlanetaryTutorial, .. flags]);
            Space.Open(SystemModuleGenerator.Load(system), gate, SpaceTravelManager.Unseen);
            journey.AwaitMap();
        }

        public void AwaitMap()
        {
            journey.Game.RunUntil(() => SpaceTravelUI.Instance.TakesInput, atMost: 10);
            journey.Player.Wait(.4);
        }

        /// <summary>The view is moved there first, as a player would drag it.</summary>
        public void SetOffFor(string gate)
        {
            Space.Follower.FollowTarget(NodeOf(gate).Owner);
            journey.ClickWhenReady(gate);
            Space.Follower.StopFollowTargets();
        }

        public void FlyTo(string gate)
        {
            journey.SetOffFor(gate);
            journey.Game.RunUntil(() => Here == gate);
        }

        /// <summary>Until whoever speaks has finished.</summary>
        public void ListenToTheEnd() => journey.Game.RunUntil(() =>
        {
            if (StoryManager.Instance.HoldsTheTable) journey.Player.ClickBeside();
            return !StoryManager.Instance.HoldsTheTable;
        }, atMost: 300);

        /// <summary>Gets through stories, events, fights and their results by clicking on whatever is there.</summary>
        public void MuddleThrough(Func<bool> isOver, double atMost = 3000) => journey.Game.RunUntil(() =>
        {
            if (isOver()) return true;
            var player = journey.Player;
            var chance = journey.World.Sparkle;
            var isWindowOpen = ShortcutManager.Instance.IsTakenAbove(SpaceTravelUI.MapOrder);
            if (SettingsManager.Instance.SettingsOpened || (isWindowOpen && chance.Percent(80)))
                player.Press(Key.Escape);
            else if (GroundCombatManager.Instance is { AwaitsOrder: true } battle && chance.Percent(90))
                player.Tap(chance.Pick([.. battle.FightersRight.Where(enemy => !enemy.IsDead)]).Sprite.Figure);
            else if (chance.Percent(30) || player.Offered is not [_, ..] things) player.ClickBeside();
            else player.Tap(chance.Pick(things));
            for (var frame = 0; frame < 8 && !isOver(); frame++) journey.World.Step(Worlds.Frame);
            return isOver();
        }, atMost);

        /// <summary>Closes the game, starts it again, and goes on with the first slot.</summary>
        public void ComeBack()
        {
            journey.Game.Restart(Module.Default);
            journey.GoOn();
        }

        /// <summary>From the title into the first slot.</summary>
        public void GoOn()
        {
            journey.Player.ChooseSlot("slot 1");
            journey.Player.Click("start");
            journey.Game.RunUntil(() => GameManager.Instance.ActiveManager is HUBManager, atMost: 20);
            journey.ListenToTheEnd();
        }
    }
}
