using Engine.Scene;

namespace Tests;

public sealed class GameManagerTests
{
    readonly World world = new();
    readonly List<string> calls = [];

    class Screen(string name, List<string> calls) : IManager
    {
        /// <summary>
        /// The manager beside it is read at the moment of the call; if there is none, null adds
        /// nothing and the line ends in a space.
        /// </summary>
        public void OnStartManager(object[] list) => calls.Add($"{name} starts beside {GameManager.Instance.ActiveSubManager}");
        public void OnEndManager() => calls.Add($"{name} ends");
        public override string ToString() => name;
    }

    /// <summary>
    /// A screen that also counts as travel. The members that throw are not needed for switching, so
    /// a test that reaches one fails.
    /// </summary>
    sealed class Voyage(string name, List<string> calls) : Screen(name, calls), ITravel, ITravelManager
    {
        public ModuleGate[] Gates => [];
        public ModuleGate? CurrentShipGate => null;
        public HexAgent ShipAgent => throw new NotSupportedException();
        public HexGenerator HexGenerator => throw new NotSupportedException();
        public MoveGesture MoveGesture => throw new NotSupportedException();
        public PlanetLand? PlanetLand => null;
        public IReadOnlyList<QuestIcon> QuestIcons => [];
        public BattleRecipe[] Recipes => [];
        public bool IsLoadingModule => false;

        public ModuleGate? GetGate(string gateName) => null;
        public GroundEnemyData[] GetGroundEnemyData() => [];
        public void AddOnLoadCallback(Action callback) { }
        public void RemoveOnLoadCallback(Action callback) { }
        public void OnNodeClicked(int id) { }
        public void Open() { }
    }

    [Fact]
    public void One_screen_runs_and_one_beside_it()
    {
        var game = GameManager.Instance;
        var (a, b, s, t) = (new Voyage("A", calls), new Screen("B", calls), new Screen("S", calls), new Screen("T", calls));
        game.StartManager(a, []);
        game.StartSubManager(s, []);
        game.StartSubManager(t, []);
        // Starting B ends the screen beside A first, then A, and only then starts B. T is gone by
        // then, so B starts beside nothing.
        game.StartManager(b, []);

        Assert.Equal(["A starts beside ", "S starts beside ", "S ends", "T starts beside ", "T ends", "A ends", "B starts beside "], calls);
        Assert.Equal((b, a, null, a), (game.ActiveManager, game.LastActiveManager, game.ActiveSubManager, game.LastActiveTravelManager));

        game.StartManager(new Screen("C", calls), []);
        // B was no travel, so the last travel is still A although the last manager has become B.
        Assert.Equal((b, a, a), (game.LastActiveManager, game.LastActiveTravelManager, game.LastActiveTravel));
    }

    [Fact]
    public void A_screen_beside_nothing_stays_open()
    {
        var game = GameManager.Instance;
        var s = new Screen("S", calls);
        game.StartSubManager(s, []);

        game.StartManager(new Screen("B", calls), []);

        // Without an active main screen there is nothing to end: S stays, and no last manager is
        // recorded.
        Assert.Equal((s, null), (game.ActiveSubManager, game.LastActiveManager));
    }

    [Fact]
    public void There_is_one_of_each_until_the_game_ends()
    {
        var game = GameManager.Instance;
        Assert.Same(game, GameManager.Instance);
        Assert.Equal("(SingletonSelf) Orvane.Core.GameManager", game.Owner.Name);
        // With an instance in place this must not make a second.
        GameManager.CreateInstance("another");
        Assert.Single(world.FindAll<GameManager>());

        var newcomer = world.Add("from a scene").Add<GameManager>();
        // The surplus one is removed during the step, and the first keeps its place.
        world.Step(0.1);
        Assert.False(newcomer.Alive);
        Assert.Same(game, GameManager.Instance);

        world.Quit();
        game.Owner.Destroy();
        world.Step(0.1);
        // Asking for the instance would normally make one. After Quit it must give null, or
        // objects would appear while the game is ending.
        Assert.Null(GameManager.Instance);
        Assert.Empty(world.FindAll<GameManager>());
    }

    [Fact]
    public void A_manager_that_comes_from_a_template_registers_itself()
    {
        // The template is made by the registered function, and its copy gets "(Clone)" added to
        // its name.
        world.Get<Templates>().Register("Managers/Texts", () => new SceneObject("Texts").Add<Localisation>().Owner);
        Localisation.ResouecesInstance("Managers/Texts", "");
        Assert.Equal(("Texts(Clone)", Localisation.Language.USA), (Localisation.Instance.Owner.Name, Localisation.Instance.GameLanguage));
    }
}
