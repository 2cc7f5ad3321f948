/*
 * Stages travel events as gallery shots. Open sets up a sample campaign, party and credits, lays
 * out the die, and starts the event last, because its window reads party and credits as it opens.
 * Answer goes through Open and then clicks an option, which leads into the outcomes and their
 * loot. Events are found by name, or by the longest text among the shipped ones.
 */
using Engine.Content;
using Engine.Scene;
using Orvane.DevTools;

namespace Orvane.TravelSystem;

/// <summary>The travel events with the longest words, trouble and luck, and a result with its loot.</summary>
public sealed class TravelEventExhibit : Exhibit
{
    public override IEnumerable<Shot> Shots =>
    [
        new("trouble", () => Open(Named("EVENT_SHORTCUT"), 3)),
        new("luck", () => Open(Named("EVENT_TAILWIND"), 20)),
        new("a cradle", () => Open(Named("EVENT_SHH"), 10)),
        new("a lawyer", () => Open(Named("EVENT_LAWYER"), 10)),
        new("longest question", () => Open(All.MaxBy(data => Texts.Get(data.QuestionKey).Length)!, 1)),
        new("longest answer", () => Open(All.MaxBy(data => Attributes.Max(one => Texts.Get(data.AnswerKey(one)).Length))!, 2)),
        new("longest result", () =>
        {
            var (data, attribute) = All.SelectMany(_ => Attributes, (data, one) => (data, one))
                .MaxBy(pair => Texts.Get(pair.data.ResultKey(pair.one)).Length);
            Answer(data, attribute);
        }),
        new("gain and loss", () => Answer(Named("EVENT_SHORTCUT"), BaseAttribute.POWER)),
    ];

    static BaseAttribute[] Attributes => Enum.GetValues<BaseAttribute>();

    static IEnumerable<TravelEventData> All => new TravelEventIds().All(ContentFolder.Shipped).Select(Named);

    static TravelEventData Named(string name) => World.Current.Get<TravelEventLibrary>().Find(name)!;

    static void Open(TravelEventData data, int number)
    {
        GalleryCampaign.Begin("space-travel");
        GalleryCampaign.Party();
        CharacterUI.Instance.Table.Opacity = 0;      // a map lies there
        DungeonMasterManager.Instance.UI.LoadDungeonMasterSprites(SampleHeroes.GameMaster);
        StoryPrefs.SetString(StoryFlags.MasterName, "Nana Quark");
        // Zip stops at the shorter list. The first hero gets 6 in the first attribute and 3 in the
        // others, the second 6 in the second, so no two heroes tie for the highest value.
        foreach (var (hero, attribute) in CharacterManager.Instance.MainCharacters.Zip(Attributes))
        {
            int Points(BaseAttribute one) => one == attribute ? 6 : 3;
            var values = hero.BaseAttributes;
            (values.Power, values.Body) = (Points(BaseAttribute.POWER), Points(BaseAttribute.BODY));
            (values.Mind, values.Sense) = (Points(BaseAttribute.MIND), Points(BaseAttribute.SENSE));
        }
        GameManager.Instance.SlotData.InventoryData.Credits = 1250;
        var die = TravelGameDice.Create(World.Current.Add("Map"));
        die.SetShine(true);
        die.Show(number, data.Type == TravelEventData.TravelType.Bad);
        // Giving the event skips the pools but not its prerequisites: if they fail, the manager
        // plays DefaultEvent instead.
        TravelEventManager.Instance.StartBeside(data.System, [data], () => { });
    }

    static void Answer(TravelEventData data, BaseAttribute attribute)
    {
        Open(data, 4);
        // The name is the one that TravelEventUI.UpdateUI gives its options, so both must change
        // together. First throws when there is no such option.
        World.Current.FindAll<ChoiceOption>().First(answer => answer.Name == $"answer {attribute}").OnPointerClick();
    }
}
