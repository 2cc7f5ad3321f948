/*
 * Fills a table with three rows and checks which ids each query of SpaceEvent returns.
 */
namespace Tests;

/// <summary>Which questions can be drawn where.</summary>
public sealed class QuestionListTests
{
    [Fact]
    public void Each_list_holds_its_own_rows_in_the_order_of_the_file()
    {
        // The first two rows leave SpaceTravel at its default and count as space events; "cliff"
        // has to switch it off. The only battle in "fight" hides in the failure of its fourth
        // option.
        var questions = new SpaceEvent
        {
            LogicDataTable =
            [
                new() { ID = "fight", OptionD = { Failure = [new() { Type = OptionConsequence.ConsequenceType.Battle }] } },
                new() { ID = "calm", Beacon = true },
                new() { ID = "cliff", SpaceTravel = false, PlanetaryTravel = true, EventType = EventType.Dangerous },
            ],
        };
        Assert.Equal(["fight", "calm"], questions.GetSpaceEventIDs());
        Assert.Equal(["calm"], questions.GetSpaceEventIDsWithoutBattle());      // an answer that is not offered counts, too
        Assert.Equal(["calm"], questions.GetBeaconEventIDs());
        Assert.Equal(["cliff"], questions.GetPlanetaryEventIDs(EventType.Dangerous));
        // A type without rows gives an empty list, not null.
        Assert.Empty(questions.GetPlanetaryEventIDs(EventType.Neutral));
    }
}
