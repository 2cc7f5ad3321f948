/*
 * Lists the flags SetCharacterDialogVariables sets: the full table, and the best and worst player
 * per attribute.
 */
namespace Orvane.CharacterSystem;

sealed class CharacterWrittenFlags : WrittenFlags
{
    public override IEnumerable<string> All =>
    [
        StoryFlags.FullTable,
        .. Enum.GetValues<BaseAttribute>().SelectMany(attribute =>
            new[] { StoryFlags.BestPlayer(attribute), StoryFlags.WorstPlayer(attribute) }),
    ];
}
