/*
 * Lays out ten copies each of two heroes and two enemies in four rows, and sets off one motion in
 * all of them at staggered delays. Each shot passes Strips the change to make, which a delayed
 * call then applies to each figure's own animator.
 */
using Engine.Drawing;
using Engine.Ui;
using Orvane.DevTools;

namespace Orvane.CharacterSystem;

/// <summary>What figures do, as film strips: each one in a row is a moment behind its neighbour on the left.</summary>
public sealed class MotionExhibit : Exhibit
{
    const int Moments = 10;
    /// <summary>
    /// Start has to stay above 9 * Step = 0.72, or the delays of the last columns drop to zero or
    /// below.
    /// </summary>
    const float Scale = 0.13f, Step = 0.08f, Start = 1.95f;

    public override IEnumerable<Shot> Shots =>
    [
        Shot.Of("attack", () => Strips(animator => animator.SetTrigger("Attack"))),
        Shot.Of("damage", () => Strips(animator => animator.SetTrigger("Damage"))),
        Shot.Of("death", () => Strips(animator => animator.Set("Death", true))),
    ];

    static Node Strips(Action<Animator> happen)
    {
        var strips = new Node();
        var heroes = HeroPictures.Shipped;
        Add(0, "fighter", heroes.Figure(Races.Simian, RoleplayerType.Buddy, Classes.Savage));
        Add(1, "shooter", heroes.Figure(Races.Human, RoleplayerType.Romantic, Classes.BountyHunter));
        Add(2, "foe", Foe("raider"));
        Add(3, "slime", Foe("slime"));
        return strips;

        void Add(int row, string animation, Picture picture)
        {
            for (var i = 0; i < Moments; i++)
            {
                // Ten columns run from x = -210 to 195, four rows from y = 98 to -97.
                var figure = strips.AddChild(new PictureNode(picture, Scale)).At(i * 45 - 210, 98 - row * 65);
                var animator = figure.Add(new Animator { Animation = AnimationLibrary.Shipped.Find("figures/" + animation) });
                // The delay shrinks from 1.95 in the first column to 1.23 in the last, so figures
                // further right are further into the motion.
                animator.CallLater(() => happen(animator), Start - i * Step);
            }
        }
    }

    static Picture Foe(string name) => PictureLibrary.Shipped.Need("enemies/" + name).Without("shadow");
}
