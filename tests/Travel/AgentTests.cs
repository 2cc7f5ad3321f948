/*
 * Sends agents over a small ring of nodes and compares what they report with the expected text,
 * such as "Start 0 1, Move 1 2, Finish 1 2": a status, the node left and the node headed for. The
 * constructor starts a game and lays the ring. A test then puts an agent on node 0 with Place,
 * gives it a destination, and has Arrive run the game until the way is done. Place's listener
 * fills the list that Arrive reads, so a second trip in one test needs it emptied first. The last
 * tests look at the grid itself.
 */
using Engine.Scene;
using Orvane.TravelSystem.Graph;
using Node = Orvane.TravelSystem.Graph.Node;

namespace Tests;

/// <summary>What each manner of moving tells its listeners, on a map that is the ring of nodes 0 to 5.</summary>
[Trait("Speed", "slow")]
public sealed class AgentTests : IDisposable
{
    readonly Journey journey = new();
    readonly SceneObject scene;
    readonly HexGenerator grid;
    readonly List<string> told = [];

    public AgentTests()
    {
        // The grid belongs to the mode and the party to the scene below it, so a test can hide map
        // and party together while the generator's own object stays active.
        var mode = GameManager.Instance.Owner.AddChild(new SceneObject("Mode"));
        scene = mode.AddChild(new SceneObject("Scene"));
        grid = mode.Add(new HexGenerator(scene, () => new Node(), () => new NodeConnection()));
        // The same numbers serve as nodes and as connections: on the grid, connections 0 to 5 are
        // the ones that close the ring of nodes 0 to 5.
        int[] ring = [0, 1, 2, 3, 4, 5];
        grid.LoadSystemModule(new DungeonModuleData { ModuleID = "RING", NodesID = ring, ConnectionsID = ring }, 0, null);
        journey.Game.RunUntil(() => grid.IsLaid);
    }

    public void Dispose() => journey.Dispose();

    [Theory]
    [InlineData(nameof(HexAgent), "Start 0 1, Move 0 1, Finish 1 2")]
    [InlineData(nameof(FreeAgent), "Start 0 2, Finish 0 2")]
    [InlineData(nameof(TweenAgent), "Start 0 1, Move 1 2, Finish 1 2")]
    [InlineData(nameof(DungeonAgent), "Start 0 1, Move 1 2, Finish 1 2")]
    public void An_agent_reports_its_way_even_if_the_map_was_hidden_in_between(string kind, string updates)
    {
        var agent = Place(Make(kind));
        agent.SetDestination(2);
        journey.Game.Pass(.5);
        // Hidden half a second into the way and for far longer than that, the agent must still end
        // on node 2. Only the last report and the place are checked for this trip; the exact
        // reports are compared on the undisturbed one below.
        scene.Active = false;
        journey.Game.Pass(5);
        scene.Active = true;
        Arrive(agent);

        Assert.StartsWith("Finish", told[^1]);
        // The distance to the node is rounded to a whole number, so a rest of less than half a
        // unit still counts as having arrived.
        Assert.Equal((2, 0f), (agent.currentNodeID, MathF.Round((agent.Owner.Position - grid.Layout.Nodes[2]).Length())));

        agent.GoToNode(0);
        told.Clear();
        agent.SetDestination(2);
        Assert.Equal(updates, Arrive(agent));
    }

    [Theory]
    [InlineData(nameof(TweenAgent))]
    [InlineData(nameof(DungeonAgent))]
    public void A_second_destination_is_taken_up_at_the_next_node(string kind)
    {
        var agent = Place(Make(kind));
        agent.SetDestination(2);
        journey.Game.Pass(.5);
        // The agent is between 0 and 1 here. It finishes at 1, drops node 2, and starts anew from
        // there: back to 0, then on to 5.
        agent.SetDestination(5);
        Assert.Equal("Start 0 1, Finish 0 1, Start 1 0, Move 0 5, Finish 0 5", Arrive(agent));
    }

    [Theory]
    [InlineData(nameof(HexAgent))]
    [InlineData(nameof(FreeAgent))]
    [InlineData(nameof(TweenAgent))]
    [InlineData(nameof(DungeonAgent))]
    public void A_pause_holds_it_where_it_is(string kind)
    {
        var agent = Place(Make(kind));
        agent.SetDestination(1);
        journey.Game.Pass(.5);
        agent.Pause();
        var place = agent.Owner.Position;
        journey.Game.Pass(3);
        Assert.Equal(place, agent.Owner.Position);
        agent.Resume();
        // The kinds differ in what they report on the way, so only the end is compared, which also
        // proves that the pause did not lose the destination.
        Assert.EndsWith("Finish 0 1", Arrive(agent));
    }

    [Fact]
    public void One_vote_against_it_ends_the_way_at_the_next_node()
    {
        var agent = Place(new TweenAgent());
        // The vote allows leaving node 0 and refuses at node 1, so the way to 2 ends there with a
        // proper Finish and not in mid-air.
        agent.CanMove.Add(hopper => hopper.currentNodeID != 1);
        agent.SetDestination(2);
        Assert.Equal("Start 0 1, Finish 0 1", Arrive(agent));
    }

    [Fact]
    public void In_a_dungeon_the_way_leads_through_visited_rooms_only()
    {
        // Room 1 is not visited, which closes the short way 0, 1, 2. Room 2 is not visited either,
        // yet it is entered: the rule holds for rooms passed through, not for the destination.
        var agent = Place(new DungeonAgent(new HashSet<int> { 0, 5, 4, 3 }));
        agent.SetDestination(2);
        Assert.Equal("Start 0 5, Move 5 4, Move 4 3, Move 3 2, Finish 3 2", Arrive(agent));
    }

    [Fact]
    public void A_flight_of_no_length_arrives()
    {
        var agent = Place(new FreeAgent());
        agent.SetDestination(0);
        // Start and Finish are both told even though nothing moves, so a listener that waits for
        // the end is not left waiting.
        Assert.Equal("Start 0 0, Finish 0 0", Arrive(agent));
    }

    [Fact]
    public void The_nodes_of_a_map_are_found_by_their_place_and_by_their_distance()
    {
        var nodes = grid.Nodes;
        var outwards = HexAgent.GetNearstNodes(grid, 0);
        // Min(id, 6 - id) turns a node into its steps from node 0 round the ring: 5 becomes 1, 4
        // becomes 2. Nodes equally far away may therefore come in either order.
        Assert.Equal([0, 1, 1, 2, 2, 3], outwards.Select(id => Math.Min(id, 6 - id)));
        Assert.Equal((nodes[4], null), (HexAgent.GetNearstNode(nodes, grid.Layout.Nodes[4]), HexAgent.GetNearstNode(nodes, default)));

        // Node 17 touches node 0 on the grid, but is not on this map.
        Assert.Equal((false, true), (nodes[0].isBorder, nodes[17].isBorder));
        // Connection 20 joins nodes 17 and 0. Node 0 contains it by the grid's numbering, but has
        // no connection to 17 on this map.
        Assert.Equal((true, false), (nodes[0].ContainsConnection(grid.Connections[20]), nodes[0].HasConnection(nodes[17])));
    }

    [Fact]
    public void A_grid_that_was_taken_away_is_built_again_for_the_next_map()
    {
        var old = grid.Nodes[0];
        grid.DestroyRings();
        grid.LoadSystemModule(new DungeonModuleData { ModuleID = "TWO", NodesID = [0, 1], VisitedNodes = [1] }, 0, null);
        journey.Game.RunUntil(() => grid.IsLaid);
        // The nodes of the first map must be gone, not reused, and only those listed as visited
        // may carry the mark, here node 1.
        Assert.False(old.Alive);
        Assert.Equal(grid.VisitedNodesIDs, grid.Nodes.Where(node => node.Visited).Select(node => node.ID));
    }

    static HexAgent Make(string kind) => kind switch
    {
        nameof(FreeAgent) => new FreeAgent(),
        nameof(TweenAgent) => new TweenAgent(),
        nameof(DungeonAgent) => new DungeonAgent(new HashSet<int> { 0, 1, 2 }),
        _ => new HexAgent(),
    };

    T Place<T>(T agent) where T : HexAgent
    {
        scene.AddChild(new SceneObject("Party")).Add(agent).Init(grid);
        agent.GoToNode(0);
        // Listens only after the agent was set on node 0, so that placing it leaves nothing in the
        // list.
        agent.onTravelUpdate.Add((from, to, status) => told.Add($"{status} {from} {to}"));
        return agent;
    }

    string Arrive(HexAgent agent)
    {
        journey.Game.RunUntil(() => !agent.hasPath);
        return string.Join(", ", told);
    }
}
