/*
 * Tests that colliders are checked along their whole way in a frame and not only where they end.
 * Walls and a round shot are put on a canvas; each move sets a new position and steps one frame,
 * and the shot's signals write what it met into a shared list. The tests compare that list,
 * including its order.
 */
using Engine.Physics;
using Engine.Scene;
using Engine.Ui;

namespace Tests;

public sealed class ColliderTests
{
    readonly World world = new();
    readonly Canvas canvas;
    readonly List<string> reports = [];

    public ColliderTests() => canvas = world.Add(new Canvas());

    Node Wall(string name, float x, int layer = 0)
    {
        var wall = canvas.AddChild(new Node(name) { Layer = layer }.At(x, 0, 2, 40));
        wall.Add<Collider>();
        return wall;
    }

    Collider Shot(float y)
    {
        var shot = canvas.AddChild(new Node().At(-100, y, 0, 0)).Add(Collider.Circle(3));
        shot.Entered.Add(other => reports.Add("enters " + other.Owner.Name));
        shot.Stayed.Add(other => reports.Add("stays " + other.Owner.Name));
        // One frame at x -100 gives the next move a place to start its way from.
        world.Step(Worlds.Frame);
        return shot;
    }

    void Move(Collider shot, float x)
    {
        // Position counts from the place given to At, so adding 100 turns a canvas x into an
        // offset from -100. The height from At is kept.
        shot.Owner.Position = new(x + 100, 0, 0);
        world.Step(Worlds.Frame);
    }

    [Theory]
    [InlineData(0, 0, true)]
    [InlineData(22, 0, true)]       // its rim grazes the end of the wall
    [InlineData(24, 0, false)]
    [InlineData(10, 90, false)]     // the wall lies along the way
    public void A_fast_shot_cannot_jump_over_a_thin_wall(float height, float wallAngle, bool hits)
    {
        // The wall reaches 20 up and the shot has radius 3, so 22 touches and 24 does not. Turned
        // by 90 degrees the wall is only 1 high on each side, and a shot at 10 passes over it.
        Wall("wall", 0).Angle = wallAngle;
        Move(Shot(height), 100);
        Assert.Equal(hits ? ["enters wall"] : [], reports);
    }

    [Fact]
    public void A_shot_that_ends_with_its_hit_meets_only_the_nearest_of_its_layers()
    {
        Wall("far", 50);
        Wall("near", 0);
        Wall("friend", -50, layer: 3);
        var shot = Shot(0);
        // Mask 1 is the bit of layer 0, so the wall on layer 3 is passed unnoticed.
        shot.Mask = 1;
        shot.Entered.Add(_ => shot.Owner.Destroy());
        Move(shot, 100);
        Assert.Equal(["enters near"], reports);
    }

    [Fact]
    public void A_collider_is_entered_once_for_each_visit()
    {
        Wall("wall", 0);
        var shot = Shot(0);
        // The move from 0 to 50 starts in touch with the wall and still counts as a stay. The
        // second frame at 50 reports nothing, so the way back is a new visit.
        foreach (var x in (float[])[0, 0, 50, 50, 0]) Move(shot, x);
        Assert.Equal(["enters wall", "stays wall", "stays wall", "enters wall"], reports);
    }
}
