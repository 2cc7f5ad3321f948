/*
 * Compares the sign pictures with the things that need one, in both directions: ways out, hub
 * actions, combat commands and skills.
 */
using Engine.Content;
using Engine.Drawing;
using Engine.Scene;

namespace Tests;

/// <summary>Signs are found by the id of what they stand for.</summary>
public sealed class SignTests
{
    readonly World world = new(seed: 1);

    [Fact]
    public void Whatever_a_hero_can_do_has_its_sign_and_none_is_left_over()
    {
        string[] waysOut = ["jump", "back_to_bridge", "return_to_spaceship", "abandon_dungeon"];
        // SKILL gets no sign here; each skill file adds its own below.
        string[] commands = ["BACK", .. Enum.GetNames<CombatCommand>().Except(["NONE", "SKILL"])];
        string[] skillFolders = [ResourcesPath.SKILLS, ResourcesPath.SPECIAL_SKILLS];
        var hub = HUBManager.Instance;

        // Both sides are sorted but keep their duplicates, so a missing sign, a leftover picture
        // and two things sharing one sign all fail.
        Assert.Equal(PictureLibrary.Shipped.Paths("signs/").Where(sign => !sign.StartsWith("signs/values/")).Order(), new[]
        {
            waysOut.Select(Signs.OfAction),
            hub.LeftHUBTable.Concat(hub.RightHUBTable).Select(action => action.Sign),
            commands.Select(Signs.OfCommand),
            skillFolders.SelectMany(folder => ContentFolder.Shipped.All(folder))
                .Select(file => $"signs/skills/{Path.GetFileName(file.Path)}"),
        }.SelectMany(signs => signs).Order());
    }
}
