/*
 * Plays the choice between sealed envelopes through its buttons: one is looked at and put back,
 * another is confirmed. The test then follows the confirmed one into the campaign, its biome,
 * flags and class mission.
 */
namespace Tests;

/// <summary>The sealed envelopes.</summary>
[Trait("Speed", "slow")]
public sealed class ModuleChoiceTests
{
    [Fact]
    public void One_envelope_is_opened_and_the_others_keep()
    {
        using var journey = new Journey();
        var chosen = new List<string>();
        ModuleChoiceManager.Instance.OnChoiceEnterAction.Add(pack => chosen.Add(pack.Name));
        // HEAVY is offered twice, yet it appears once among the modules not selected.
        ModuleChoiceManager.Open(((string[])["HEAVY", "MEDTECH", "SAVAGE", "HEAVY"]).Select(name => CustomModuleData.Load(name)!));

        journey.ClickWhenReady("SAVAGE");
        journey.ClickWhenReady("GENERAL-CANCEL");
        // Cancelling leaves no trace in the campaign, and the choice stays open for the next
        // click.
        Assert.Empty(Journey.Campaign.EnabledBiomes);
        journey.ClickWhenReady("MEDTECH");
        journey.ClickWhenReady("GENERAL-OK");

        Assert.Equal(["MEDTECH"], chosen);
        Assert.Equal([Biome.Forest], Journey.Campaign.EnabledBiomes);
        Assert.Equal(["HEAVY", "SAVAGE"], Journey.Campaign.ModulesNotSelected);
        Assert.All((string[])["WOODSTER", "HEM_FOREST", "OUTER_RIM"], flag => Assert.True(StoryPrefs.GetBool(flag)));
        var classMissions = Journey.Campaign.MissionCreate!.MissionTypes.Single(type => type.TypeInfo!.NameInfo.Id == "MC_CLASS");
        Assert.Equal("CLASS-MEDTECH", classMissions.TypeParams[0]!.TypeData.Single().NameInfo.Id);
        Assert.False(ModuleChoiceManager.Instance.UI.IsOpen);
    }
}
