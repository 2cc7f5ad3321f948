/*
 * Audits the question tables without changing them. Run pairs each logic record with the XML row
 * it was read from, so that a finding can be reported at its row. A first pass over the questions
 * looks at ids, shown names and, through CheckValues, the values of restrictions and consequences.
 * A second pass goes through the languages and asks IsComplete whether the words for each question
 * are there.
 */
using System.Xml.Linq;
using Engine.Content;
using Engine.Storage;
using static Orvane.Events.OptionConsequence;

namespace Orvane.Events;

/// <summary>Every question has its words in every language, and every consequence a value that can be read.</summary>
sealed class QuestionCheck : ContentCheck
{
    public override void Run(ContentAudit audit)
    {
        if (audit.Content.Find(SpaceEvent.LogicPath) is not { } file) return;
        // The pairing goes by position alone, so it holds only while the records come in the order
        // of the file's elements, one for each.
        var questions = audit.ReadRecord<SpaceEventLogicData[]>(file).Zip(file.ReadXml().Elements()).ToArray();
        foreach (var (question, row) in questions)
        {
            // Each row that shares an id is reported, as a lookup by id would find only the first
            // of them.
            if (questions.Count(other => other.First.ID == question.ID) > 1) audit.Report(row, $"there are two questions {question.ID}");
            if (question.Shown != "" && !StoryNPC.Exists(question.Shown)) audit.Report(row, $"nothing is called \"{question.Shown}\"");
            foreach (var option in question.Options()) CheckValues(audit, option, row);
        }
        foreach (var language in TextTables.Languages)
        {
            // A language without a file counts as an empty table, so each question is then
            // reported for it.
            var texts = audit.Content.Find(SpaceEvent.TextFolder + language) is { } textFile
                ? audit.ReadRecord<SpaceEventLocalizationData[]>(textFile)
                : [];
            foreach (var (question, row) in questions)
                if (!IsComplete(question, Array.Find(texts, words => words.ID == question.ID)))
                    audit.Report(row, $"{question.ID} lacks words in {language}");
        }
    }

    static void CheckValues(ContentAudit audit, SpaceEventOptionData option, XElement row)
    {
        foreach (var restriction in option.Restrictions)
            if (restriction.Type != OptionRestriction.RestrictionType.Gold || !EventValues.TryWhole(restriction.Value, out _))
                audit.Report(row, "only a whole number of credits can be asked for");
        foreach (var consequence in option.Success.Concat(option.Failure))
        {
            // The value of an earned item is an item's id, so it is registered as a reference
            // instead of being read as a number.
            if (consequence.Type == ConsequenceType.EarnItem) row.Refers<ItemIds>(consequence.Value);
            // An empty value passes for HP and SP because the result page reads it as 100 percent.
            // Gold, missiles and shields have no such default and need a whole number.
            var fits = consequence.Type switch
            {
                ConsequenceType.Gold or ConsequenceType.Missile or ConsequenceType.Shield => EventValues.TryWhole(consequence.Value, out _),
                ConsequenceType.RecoverPartyHP or ConsequenceType.RecoverPartySP =>
                    consequence.Value == "" || EventValues.TryPercent(consequence.Value, out _),
                _ => true,
            };
            if (!fits) audit.Report(row, $"\"{consequence.Value}\" is no value for {consequence.Type}");
        }
    }

    /// <summary>
    /// Answers and their words are matched by position. A disabled answer needs no words. An
    /// enabled one needs a choice and a success text, but a failure text only if its attribute is
    /// one that is rolled for: where Tested gives null, there is no roll to fail.
    /// </summary>
    static bool IsComplete(SpaceEventLogicData question, SpaceEventLocalizationData? words) =>
        words is { Question.Length: > 0 } && question.Options().Zip(words.Options()).All(answer => !answer.First.Enabled
            || (answer.Second is { Choice.Length: > 0, Success.Length: > 0 }
                && (answer.Second.Failure != "" || QuestionRules.Tested(answer.First.Attribute) == null)));
}
