/*
 * Checks the files of travel events and recipes and reports mistakes at the element or file that
 * holds them. The id kinds say which ids exist; Run reads each event, tests its values and
 * registers the texts and items that it refers to. FindUnused looks from the other side, for
 * events that nothing leads to, so it depends on references that were registered before it is
 * called.
 */
using System.Xml.Linq;
using Engine.Content;
using static Orvane.TravelSystem.OutcomeData;

namespace Orvane.TravelSystem;

/// <summary>A travel event's id is the name of its file.</summary>
public sealed class TravelEventIds : IdKind
{
    public override string Noun => "travel event";
    public override string Home => ResourcesPath.EVENTS_PATH_DATA;
    /// <summary>
    /// The id is built exactly as the name in FindUnused. If only one of them changed, references
    /// would no longer match.
    /// </summary>
    public override IEnumerable<string> All(ContentFolder content) =>
        TravelEventLibrary.Files(content).Select(file => Path.GetFileName(file.Path));
}

/// <summary>A group of travel events is a folder.</summary>
public class TravelEventGroups : IdKind
{
    public override string Noun => "group of travel events";
    public override IEnumerable<string> All(ContentFolder content) => TravelEventLibrary.Files(content).Select(TravelEventLibrary.GroupOf);
}

/// <summary>A group that somebody adds. Others only take groups away, and by that no event ever happens.</summary>
public sealed class AddedTravelEventGroups : TravelEventGroups;

/// <summary>Follows every travel event to its nine texts, and its outcomes to their items and recipes.</summary>
sealed class TravelEventCheck : ContentCheck
{
    const string RecipeFolder = TravelEventLibrary.RecipeFolder;

    public override void Run(ContentAudit audit)
    {
        foreach (var file in TravelEventLibrary.Files(audit.Content)) audit.Try(() => Check(audit, file));
        foreach (var file in audit.Content.All(RecipeFolder)) audit.Try(() => RecipeCheck.Check(audit, file));
    }

    public override void FindUnused(ContentAudit audit)
    {
        foreach (var file in TravelEventLibrary.Files(audit.Content))
        {
            var name = Path.GetFileName(file.Path);
            // An event counts as used if it is the default one, if something names its id, or if
            // its group is added. A group that is only taken away does not count.
            if (name == TravelEventManager.DefaultEvent || audit.IsReferred<TravelEventIds>(name)) continue;
            if (!audit.IsReferred<AddedTravelEventGroups>(TravelEventLibrary.GroupOf(file)))
                audit.Report(file.Name, 1, "this event never happens: no story or client adds its group");
        }
    }

    static void Check(ContentAudit audit, ContentFile file)
    {
        var data = TravelEventLibrary.Read(file);
        var root = file.ReadXml();
        root.Refers<TextKeys>(data.QuestionKey);
        // Each attribute needs an answer and a result, so a new member of BaseAttribute demands
        // two more texts of every event.
        foreach (var attribute in Enum.GetValues<BaseAttribute>())
        {
            root.Refers<TextKeys>(data.AnswerKey(attribute));
            root.Refers<TextKeys>(data.ResultKey(attribute));
        }
        if (data.Right == "") audit.Report(root, "nobody would see what it tells of: \"right\" is missing");
        // An empty name passes here, since the left side may stay empty and a missing right side
        // has just been reported.
        foreach (var shown in (string[])[data.Left, data.Right])
            if (shown is not ("" or TravelEventData.Party) && !StoryNPC.Exists(shown)) audit.Report(root, $"nobody is called \"{shown}\"");
        // Outcomes are found at any depth, prerequisites further down only directly below the
        // root.
        foreach (var element in root.Descendants("Outcome"))
        {
            var outcome = AuthoredFields.Read<OutcomeData>(element);
            if (!Fits(element, outcome)) audit.Report(element, $"\"{outcome.Value}\" is no value for {outcome.Type}");
            if (outcome is { Type: OutcomeType.GroundCombat, SecondPart: { } recipe } && audit.Content.Find(RecipeFolder + recipe) == null)
                audit.Report(element, $"there is no recipe {RecipeFolder}{recipe}");
            if (outcome.Type == OutcomeType.SpaceBattle && data.System.HasFlag(TravelEventData.SystemType.Planet))
                audit.Report(element, "no duel can be fought on a planet");
        }
        foreach (var element in root.Elements("PreRequisite"))
        {
            var needed = AuthoredFields.Read<PreRequisiteData>(element);
            if (!Fits(element, needed)) audit.Report(element, $"\"{needed.Value}\" is no value for {needed.Type}");
        }
    }

    /// <summary>
    /// Says whether a value can be read for its type. Percentages are written without a sign: "50"
    /// passes, "50%" does not. A missing quantity of an item counts as 1, but a quest update
    /// without a second part fails. Types without an arm of their own must have an empty value, so
    /// a new type that takes one needs an arm here.
    /// </summary>
    static bool Fits(XElement element, OutcomeData outcome) => outcome.Type switch
    {
        OutcomeType.Gold or OutcomeType.XP or OutcomeType.XPSingle or OutcomeType.Reputation => IsWhole(outcome.Value),
        OutcomeType.RecoverSelfHP or OutcomeType.RecoverPartyHP or OutcomeType.RecoverSelfSP or OutcomeType.RecoverPartySP =>
            outcome.Value == "" || EventValues.TryPercent(outcome.Value, out _),
        OutcomeType.GroundCombat => outcome.Value == "" || outcome.FirstPart == "Recipe",
        OutcomeType.SpaceBattle => outcome.Value is "" or "SpaceshipStart:0" or "SpaceshipStart:1",
        OutcomeType.EarnItem => IsWhole(outcome.SecondPart ?? "1") && NamesItem(element, outcome.FirstPart,
            TravelEventManager.RandomMineral, TravelEventManager.RandomGadget, TravelEventManager.RandomConsumable),
        OutcomeType.LoseItem => IsWhole(outcome.SecondPart ?? "1")
            && NamesItem(element, outcome.FirstPart, TravelEventManager.RandomConsumable),
        OutcomeType.QuestUpdate => IsWhole(outcome.SecondPart),
        _ => outcome.Value == "",
    };

    /// <summary>
    /// A mineral needs exactly two parts: "Random:3" passes, "Random" and "Random:3:1" do not. The
    /// quantity is tested first, so the id is registered only if that is whole.
    /// </summary>
    static bool Fits(XElement element, PreRequisiteData needed) => needed.Type switch
    {
        PreRequisiteData.PreRequisiteType.Gold => IsWhole(needed.Value),
        PreRequisiteData.PreRequisiteType.Item => NamesItem(element, needed.Value),
        _ => needed.Value.Split(':') is [var id, var quantity] && IsWhole(quantity) && NamesItem(element, id, PreRequisiteData.AnyMineral),
    };

    /// <summary>
    /// Null is not whole. Unlike EventValues.Whole this logs nothing, as the caller reports the
    /// value with its element.
    /// </summary>
    static bool IsWhole(string? text) => EventValues.TryWhole(text, out _);

    /// <summary>Always true: an id that leads nowhere is reported with the other ids.</summary>
    static bool NamesItem(XElement element, string id, params string[] drawnAtRandom)
    {
        // The words for a random draw are not item ids, so they are not registered as references.
        if (!drawnAtRandom.Contains(id)) element.Refers<ItemIds>(id);
        return true;
    }
}
