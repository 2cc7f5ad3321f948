/*
 * Builds the text keys for the title and side button of the composer's steps and reports those
 * that the content's texts lack.
 */
using Engine.Content;

namespace Orvane.MissionCreate;

/// <summary>Every step of the composer has a question and a short name.</summary>
sealed class StepCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        // Steps(type) leaves out step 0, the choice of kind, hence one more.
        var keys =
            from type in ComposerRules.TypesWithSteps
            from step in Enumerable.Range(0, 1 + ComposerRules.Steps(type).Length)
            from part in new[] { "TITLE", "SIDE_BUTTON" }
            select MissionCreateUI.StepKey(type, step, part);
        audit.Report(keys.Distinct().Except(new TextKeys().All(audit.Content))
            .Select(key => $"Texts/EN/Missions/Composer.xml(1): a step of the composer also needs the text {key}"));
    }
}
