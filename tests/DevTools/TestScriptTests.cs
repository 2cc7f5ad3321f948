/*
 * Drives small test scripts in one headless game, started without a module, and checks their
 * reaction to keys, clicks and direct calls. The steps share one world and one stage node under
 * the global canvas, and what a step adds stays for the next. The order therefore matters: the
 * single child of the stage has to be checked before the raider is put there.
 */
using Engine.Drawing;
using Engine.Scene;
using Engine.Ui;

namespace Tests;

[Trait("Speed", "slow")]
public sealed class TestScriptTests
{
    [Fact]
    public void The_scripts_of_test_scenes_answer_keys_and_pointer()
    {
        using var game = HeadlessGame.Start(startModule: Module.None);
        var world = game.World;
        var player = new Player(game.World);
        world.Add("test").Add<Teste>();
        game.Pass(.1);
        Assert.True(CanvasController.SingletonInScene);
        var stage = CanvasController.Instance.GlobalCanvas.AddChild(new Node { Touchable = true });

        var particles = stage.Add(new ParticleTest("common/sparks", "common/confetti"));
        player.Press(Key.Num2);
        // The second key has to replace the effect of the first, or the stage would hold two
        // children.
        player.Press(Key.Num3);
        Assert.Equal("common/confetti", Assert.Single(stage.Children).Name);
        player.Press(Key.Num0);
        Assert.False(particles.Other!.Alive);

        Animator head = world.Add("head").Add<Animator>(), body = world.Add("body").Add<Animator>();
        stage.Add(new TestAnimation(head, body));
        stage.Add(new Tester_DungeonPin(head.Owner, stage));
        player.Press(Key.Num1);
        Assert.True(head.IsSet("Play") && head.IsSet("Preaction"));
        player.Press(Key.Num3);
        Assert.True(body.IsSet("Skill-Offensive") && !body.IsSet("Preaction"));

        stage.Add<ButtonTest>();
        world.Add("unfinished").Add<PlaceHolder>();
        player.Click(stage);
        Assert.Contains(world.LogBuffer.Lines, line => line.Text == "OnPointerClick");
        Assert.Contains(world.LogBuffer.Lines, line => line.Text == "[PlaceHolder] unfinished");

        var raider = world.Get<Templates>().Instantiate("Enemies/ENEMY-RAIDER", stage)!.Get<FighterEnemy>()!.SpriteAnimation;
        // The debug script is already dead when Add returns, so the returned component is all
        // there is to check.
        Assert.False(raider.Owner.Add<SpriteCombatAnimatorDebug>().Alive);
        CharacterAnimationTest.Instance.CharacterAnimation = raider;
        CharacterAnimationTest.Instance.ChangeAnimation("Death");
        Assert.True(raider.Animator.IsSet("Death"));
        // Changing the animation must also clear the flag of the one before.
        CharacterAnimationTest.Instance.ChangeAnimation("Preparation");
        Assert.False(raider.Animator.IsSet("Death"));
    }
}
