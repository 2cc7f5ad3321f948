/*
 * Feeds plain values to ResumeRules and StoryGateRules and compares what they return, with no
 * world or campaign behind them. Where a rule asks for story flags, the test passes a lambda that
 * is true for one name, so a row can switch on a single flag at most. An expected null stands for
 * no redirect or no story.
 */
namespace Tests;

public sealed class ResumeRulesTests
{
    /// <summary>
    /// The module decides where the bridge gives way to a city: X_ALPHA_SYSTEM leads to TANTON. A
    /// gate other than the bridge, such as DERRANON, passes through with its city.
    /// </summary>
    [Theory]
    [InlineData("X_ALPHA_SYSTEM", "ShipBridge", "PORT", "TANTON", "")]
    [InlineData("X_ALPHA_SYSTEM", "ShipBridge", "", "ShipBridge", "")]      // on the bridge is where it belongs
    [InlineData("NOWHERE", "ShipBridge", "PORT", "ShipBridge", "")]         // no harbour known: back on the bridge
    [InlineData("X_ALPHA_SYSTEM", "DERRANON", "PORT", "DERRANON", "PORT")]
    public void Nobody_is_on_the_bridge_and_in_a_city_at_once(string module, string gate, string city, string gateThen, string cityThen) =>
        Assert.Equal((gateThen, cityThen), ResumeRules.LeaveBridge(module, gate, city));

    /// <summary>
    /// SOL leads to SOL_EARTH without a flag, while SOL_SYSTEM needs finalQuestStory for it.
    /// </summary>
    [Theory]
    [InlineData("SOL", "GINORMUS_VESTRO", "", "finalQuestStory", "TANTON")]     // the giant comes first
    [InlineData("SOL", "VESTRO", "Ginormus", "", "TANTON")]                     // also as the ship that has won
    [InlineData("SOL", "VESTRO", "", "", "SOL_EARTH")]
    [InlineData("SOL_SYSTEM", "X", "", "finalQuestStory", "SOL_EARTH")]
    [InlineData("SOL_SYSTEM", "X", "", "", null)]
    [InlineData("TELLMARK_SYSTEM", "X", "", "timeTravelStory", "CORALIFREY")]
    [InlineData("ALPHA_SYSTEM", "X", "", "timeTravelStory", null)]
    public void The_story_may_move_the_ship(string system, string gate, string enemy, string flag, string? gateThen) =>
        Assert.Equal(gateThen, StoryGateRules.Redirect(system, gate, asked => asked == flag, enemy));

    /// <summary>
    /// The first two rows differ only in the module, and both ask for an interception.
    /// </summary>
    [Theory]
    // The next episode comes before an interception.
    [InlineData("QUEST_EP3_EOT_OBJ3", "VARNHOLT_SYSTEM", "X", true, "EP4_A_WHEREABOUTS_001")]
    [InlineData("QUEST_EP3_EOT_OBJ3", "SOL_SYSTEM", "X", true, "EP2_F_INSFSION_001")]
    [InlineData("QUEST_EP3_EOT_OBJ3", "SOL_SYSTEM", "X", false, null)]
    public void After_the_hello_the_mission_may_have_something_to_say(string objective,
        string module, string gate, bool intercept, string? story) =>
        Assert.Equal(story, ResumeRules.AfterBanter(objective, module, gate, intercept, travelFix: false));

    /// <summary>
    /// The list comes back whole while one of its flags is missing, and empty once finalQuestStory,
    /// the only one needed there, is set.
    /// </summary>
    [Theory]
    // One of the two is not enough.
    [InlineData("QUEST_EP3_EOT_OBJ1", "endOfTimesStory", new[] { "endOfTimesStory", "MILLENNIUM_COCOON" })]
    [InlineData("QUEST_EP6_FINALQUEST_OBJ1", "finalQuestStory", new string[0])]
    [InlineData("QUEST_EP5_VESTRO_004", "", new[] { "vestroSpaceBattle" })]
    [InlineData(null, "", new string[0])]
    public void What_the_party_looks_for_tells_what_was_forgotten(string? objective, string set, string[] flags) =>
        Assert.Equal(flags, ResumeRules.ForgottenFlags(objective, asked => asked == set));
}
