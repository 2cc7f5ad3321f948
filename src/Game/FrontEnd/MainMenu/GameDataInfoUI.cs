/*
 * Fills the panel beside the slots either with the facts of a campaign or with a picture and a
 * short explanation. Both layouts lie stacked in one node, and SelectSlot and Setup each leave
 * just one of them active. Setup loads the campaign's flags into the shared StoryPrefs before it
 * reads the episode, the name of the gate and the opening scene from there. Texts joined from
 * several translated pieces are passed on as functions, which must not read StoryPrefs themselves,
 * as it may hold another campaign by then.
 */
using Engine.Drawing;
using Engine.Ui;
using static Engine.Ui.Layouts;

namespace Orvane.FrontEnd;

/// <summary>What there is to know about the chosen campaign: how far the story has come, where everybody is, and who plays.</summary>
public sealed class GameDataInfoUI : Node
{
    const float StillHeight = 78;

    readonly Panel panel;
    readonly Label missionName = new(default, TextStyles.Heading(TextSize.Subtitle));
    readonly Label missionDescription =
        new(default, TextStyles.Reading(TextSize.Reading) with { Lines = 3 }, Theme.SoftText) { AtTop = true };
    readonly Label missionObjective = new(default, TextStyles.Bold(TextSize.Reading) with { Lines = 2, Step = 1.15f }, Theme.Choice);
    readonly Label playerLocation = new(default, TextStyles.Bold(TextSize.Value) with { Lines = 2, Step = 1.2f });
    readonly Label timePlayed = new(default, TextStyles.Bold(TextSize.Value)), credits = new(default, TextStyles.Bold(TextSize.Value));
    readonly Label noDataFound = new(default, TextStyles.Reading(TextSize.Label).Centred with { Lines = 3 }, Theme.SoftText);
    readonly PictureNode still = new();
    readonly Node facts, empty, content;
    readonly CharacterDataUI characters = new();

    public GameDataInfoUI()
    {
        Name = "information";
        facts = WideColumn(Gap.Tiny,
            missionName.Sized(height: 14), missionDescription.Sized(height: 21),
            Fact(Signs.Mission, missionObjective).Sized(height: 18),
            Row(Gap.Large,
                Fact(Signs.Land, playerLocation).Sized(0, 17).Growing(),
                Fact(Signs.Time, timePlayed).Sized(88), Fact(Signs.Credits, credits).Sized(48)),
            characters);
        empty = Column(0, still, noDataFound.Sized(220, 24));
        content = WideColumn(0, Stack(facts, empty).Filling());
        panel = AddChild(new Panel(default, content));
    }

    /// <summary>Puts a row of buttons at the foot of the panel.</summary>
    public GameDataInfoUI With(Node buttons)
    {
        // The buttons come below the stacked layouts and not inside one of them, so they stay
        // whichever is showing.
        content.AddChild(buttons);
        return this;
    }

    /// <summary>No campaign is chosen yet.</summary>
    public void SelectSlot() => ShowNothing("LOADGAME-NO-SLOTS-FOUND", "room/cat-on-box");

    /// <summary>
    /// The lock matters only when there is no record, and then it changes the explanation but not
    /// the picture.
    /// </summary>
    public void Setup(SlotData? record, bool isLocked)
    {
        if (record == null)
        {
            ShowNothing(isLocked ? "SAVE-LOCKED" : "MAIN_MENU-NO_DATA_FOUND", "room/box");
            return;
        }
        StoryPrefs.LoadStoryPrefs(record.CampaignData);
        (facts.Active, empty.Active) = (true, false);
        // The flag goes before the number: while it is set, the current episode is not named.
        panel.Heading = StoryPrefs.GetBool(StoryFlags.Wednesday)
            ? "EPISODE-OVER"
            : $"EPISODE-{StoryPrefs.GetInt(StoryFlags.CurrentEpisode)}";

        var mission = record.CampaignData.MainMission;
        if (mission != null) HUBManager.Instance.CoundTargetsToDefeat(mission);
        missionName.Text = Describe(mission?.QuestNameId ?? "LOADGAME-NOT-IN-MAINQUEST-TITLE");
        missionDescription.Text = Describe(mission?.QuestDescriptionId ?? "LOADGAME-NOT-IN-MAINQUEST-DESCRIPTION");
        // Title and description fall back whenever their id is missing, but the objective takes
        // the text for no mission only when there is no mission at all.
        var objective = Describe(mission == null ? "LOADGAME-NOT-IN-MAINQUEST-OBJECTIVE" : mission.CurrentObjective ?? "");
        // A colour tag with A and B on the next two lines becomes the tag followed by "A, B". The
        // line break after the tag has to go first, or a comma would stand before A.
        missionObjective.Text = UiText.Composed(() => InOneLine(objective.ToString()));

        // Read now and kept for the function below, because choosing another slot loads other
        // flags.
        var drawnName = StoryPrefs.GetString(PlanetFlags.DrawnName(record.LocationData?.CurrentGateId ?? ""));
        playerLocation.Text = record.LocationData is { } location ? UiText.Composed(() => Place(location, drawnName)) : default;
        // Has to follow the texts above, since it overwrites title, description, objective and
        // place.
        if (mission == null && ResumeRules.SceneOfOpening(StoryPrefs.GetBool) is { } scene) ShowOpening($"LOADGAME-OPENING-{scene}");
        timePlayed.Text = record.PlayerData is { } player ? UiText.Composed(() => Played(player)) : default;
        credits.Text = UiText.Number(record.InventoryData?.Credits ?? 0);
        characters.Setup(record);
    }

    /// <summary>Before the first mission the scene tells where everybody is.</summary>
    void ShowOpening(string key)
    {
        missionName.Text = "LOADGAME-OPENING-TITLE";
        missionDescription.Text = key + "-DESCRIPTION";
        (missionObjective.Text, playerLocation.Text) = (key + "-OBJECTIVE", key + "-PLACE");
    }

    void ShowNothing(string why, string picture)
    {
        (facts.Active, empty.Active) = (false, true);
        panel.Heading = default;
        noDataFound.Text = why;
        still.Picture = PictureLibrary.Shipped.Find(picture);
        // The height is fixed and the width follows from the picture: 200 by 100 is shown as 156
        // by 78. If no picture is found, the former size stays.
        if (still.Picture is { } drawn) still.Sized(StillHeight * drawn.Size.Width / drawn.Size.Height, StillHeight);
    }

    static UiText Describe(string key) => new UiText(key).Filled();

    /// <summary>The targets of a mission come each on a line of its own, the first one after a colour tag.</summary>
    static string InOneLine(string text) => text.Replace(">\n", ">").Replace("\n", ", ");

    static string Place(LocationData location, string? drawnName)
    {
        var aboard = new UiText("LOADGAME-NOT-IN-PLANET");
        if (string.IsNullOrEmpty(location.CurrentSpaceModuleD)) return aboard.ToString();       // not every campaign has got anywhere
        // A name drawn for the gate goes before the gate's id, and whichever is used is looked up
        // as a text key.
        var place = $"{new UiText(location.CurrentSpaceModuleD)} - {new UiText(drawnName ?? location.CurrentGateId)}";
        return location.CurrentCityId == "" ? $"{place} ({aboard})" : place;
    }

    /// <summary>
    /// Hours are not turned into days: 1234 hours and 5 minutes show just these numbers, each with
    /// its translated unit.
    /// </summary>
    static string Played(PlayerData player) => string.Join(' ', new UiText("LOADGAME-PLAYED"),
        player.TimePlayedHours, new UiText("LOADGAME-PLAYED-HOUR"), player.TimePlayedMinutes, new UiText("LOADGAME-PLAYED-MINUTE"));

    static LinearLayout Fact(string icon, Label text) =>
        Row(Gap.Small, new Icon(icon), text.Growing());
}
