using System.Numerics;

namespace Orvane.Crew;

/// <summary>Where skills stand on the map: POWER up, BODY right, MIND down, SENSE left, further out the more they ask for.</summary>
public static class SkillMapRules
{
    public const float UnitsAPoint = 52;

    public static Vector2 Direction(BaseAttribute attribute) => attribute switch
    {
        BaseAttribute.POWER => Vector2.UnitY,
        BaseAttribute.BODY => Vector2.UnitX,
        BaseAttribute.MIND => -Vector2.UnitY,
        _ => -Vector2.UnitX,
    };

    /// <summary>POWER 3 stands at 0, 156. Of two needs on the same axis the second one counts.</summary>
    public static Vector2 Position(IEnumerable<Skill.Prerequisite> needs) =>
        needs.Where(need => need.Enabled).Aggregate(Vector2.Zero, AttributePosition);

    /// <summary>Skills on one node stand side by side, across the arm, where they are in nobody's way. In tile widths.</summary>
    public static Vector2 Aside(Vector2 node, int place, int count) =>
        (node.X == 0 ? Vector2.UnitX : Vector2.UnitY) * (place - (count - 1) / 2f);

    /// <summary>The lower left and the upper right corner of what a hero's dice reach; it ends half a step beyond them.</summary>
    public static (Vector2 Low, Vector2 High) Reach(BaseAttributes dice) =>
        (new Vector2(-dice.Sense - .5f, -dice.Mind - .5f) * UnitsAPoint, new Vector2(dice.Body + .5f, dice.Power + .5f) * UnitsAPoint);

    /// <summary>Sets the coordinate of the need's axis, and keeps the other.</summary>
    static Vector2 AttributePosition(Vector2 position, Skill.Prerequisite need)
    {
        var along = Direction(need.Attribute) * UnitsAPoint * need.MinimumValue;
        return Direction(need.Attribute).X == 0 ? position with { Y = along.Y } : position with { X = along.X };
    }
}
