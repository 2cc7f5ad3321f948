/*
 * Plays the step of the table clock from episode - 1 to episode minutes past the time at which it
 * stopped. The base class first calls Build, which seats everybody and sets the clock to the old
 * minute, and then runs Play, whose waits pace the tweens, sounds and moods. Play starts a Whisper
 * for each visible figure beside itself and, in the last episode, waits for Dawn. All of them work
 * on the nodes that Build has put on the screen.
 */
using System.Numerics;
using Engine.Audio;
using Engine.Content;
using Engine.Drawing;
using Engine.Time;
using Engine.Ui;
using SkiaSharp;

namespace Orvane.Story;

/// <summary>The end of an episode: the paper clock moves by one minute, and everybody at the table says so, quietly.</summary>
sealed class ClockTick(int episode) : CutsceneAnimation
{
    /// <summary>
    /// A true minute hand turns 6 degrees a minute. With 25 each episode's step is plain to see,
    /// and six of them make 150.
    /// </summary>
    const float DegreesAMinute = 25, ClockY = 14, MasterX = -82, HeadTop = 50, GuestsTop = 82, CousinX = 210;

    /// <summary>The players make room for the clock, and the game master sits beside it.</summary>
    static readonly float[] places = [-186, -136, 92, 156];

    static readonly (string Name, SKPoint Feet)[] firstTable =
        [("NPC_Rosa", new(-215, -40)), ("NPC_Ven", new(-160, -34)), ("NPC_Artur", new(124, -34)), ("NPC_Dalia", new(3, -68))];

    /// <summary>
    /// This must lie LastEpisode minutes before midnight, or the clock would not show 0:00 when
    /// IsMidnight holds.
    /// </summary>
    static readonly TimeOnly stopped = new(23, 54);

    readonly TableView table = new();
    readonly PictureNode clock = new(PictureLibrary.Shipped.Need("room/clock"), .38f) { Pivot = new(.5f, 1) };
    readonly ScreenCover dusk = new(Theme.Void) { Strength = .6f };
    readonly Label time = new("", TextStyles.Strong(TextSize.Banner).Centred) { Halo = Theme.Void };
    readonly Label day = new("CUTSCENE-TUESDAY", TextStyles.Heading(TextSize.Heading).Centred, Theme.SoftText) { Halo = Theme.Void };
    readonly Wings stage = new(), guests = new();

    bool IsMidnight => episode == CutsceneTemplates.LastEpisode;

    Limb Hand => clock.View.Pose["hand"];

    /// <summary>
    /// Figures without a picture are left out, so no balloon hangs over an empty place.
    /// </summary>
    IEnumerable<SeatedFigure> Everybody => table.Everybody.Where(person => person.Look != null);

    protected override Node Build()
    {
        table.Seat(GameManager.Instance.SlotData?.PlayerData.DungeonMaster);
        // A hero whose chair is not in Chairs.All has the index -1 and is not seated.
        foreach (var hero in CharacterManager.Instance.MainCharacters)
            if (Chairs.All.IndexOf(hero.Chair) is >= 0 and var chair) table.Seat(chair, FigurePicture.Player(hero.Roleplayer));
        table.ShowEmptyChairs(false);
        table.Move(table.Master, MasterX, 1);
        foreach (var (seat, x) in table.Seats.Zip(places)) table.Move(seat, x, 1);

        // For midnight Mila is woken.
        if (IsMidnight || StoryPrefs.GetBool(CousinController.Flag)) table.SeatCousin(CousinController.Figure("NPC_Mila"));
        table.Move(table.Cousin, CousinX, 1);
        if (IsMidnight) InviteFirstTable();

        // Label and hand start one minute behind, so that Play can move them: episode 3 opens at
        // 23:56 and 50 degrees.
        ShowTime(episode - 1);
        Hand.Turn = (episode - 1) * DegreesAMinute;
        return new Wings(new Backdrop("game-room"), dusk, guests, table, clock.At(0, ClockY), time.At(0, 100), day.At(0, 119), stage);
    }

    /// <summary>The first four players stand behind the chairs. The clock hides the last of them until it makes way.</summary>
    void InviteFirstTable()
    {
        const float Height = 132;
        foreach (var (name, feet) in firstTable)
        {
            var look = new FigurePicture(PictureLibrary.Shipped.Need(StoryNPC.NPCPath + name), .33f, new(160, 400));
            var guest = new SeatedFigure(name, mirrored: feet.X > Gap.Large) { Look = look };
            // Half the height is added because At takes the middle of the box: feet at -40 put it
            // at 26.
            guests.AddChild(guest.At(feet.X, feet.Y + Height / 2, 60, Height));
        }
    }

    protected override IEnumerator<Wait> Play()
    {
        table.Listen(0);
        clock.ScaleTo(1, .5f).From(.8f).Eased(Eases.OutBack);
        yield return Seconds(1);

        // The hand has not moved for a long time, and at midnight it needs a third try.
        for (var tries = IsMidnight ? 3 : 1; tries > 0; tries--)
        {
            // The pause of .7 seconds outlasts this tween of .5, so the next try starts from a
            // hand at rest and not in mid-swing.
            TurnHand(Hand.Turn + 4, .5f).Eased(Eases.Punch);
            yield return Seconds(.7f);
        }
        StoryPrefs.SetInt(GalaxyClock.LastTick, episode);
        // The target is counted from zero and not from where the tries left the hand: episode 3
        // ends at 75 degrees.
        TurnHand(episode * DegreesAMinute, .22f).Eased(Eases.OutBack);
        World.Get<Sounds>().Play("Story Clock Tick");
        stage.AddChild(new ParticleEmitter("cutscene/tick").At(0, ClockY));
        clock.TurnTo(4, .7f).Eased(Eases.Punch);
        table.Moods.Startle();
        ShowTime(episode);
        day.Active = !IsMidnight;       // which day it is now is about to be seen
        time.Colour = Theme.Choice;
        time.ScaleTo(1, .3f).From(1.4f).Eased(Eases.OutQuart);
        yield return Seconds(.6f);

        // Nobody waits for the whispers. Each takes at most .3 + .3 = .6 seconds, so the mouths
        // are shut before the moods change after .8.
        foreach (var person in Everybody) Run(Whisper(person));
        yield return Seconds(.8f);
        table.Moods.All(Mood.Glad, 6);
        yield return Seconds(1.1f);
        // Without this wait PlayToEnd would end the cutscene while Dawn is still running.
        if (IsMidnight) yield return Wait.For(Dawn());
    }

    IEnumerator<Wait> Whisper(SeatedFigure person)
    {
        // A random delay for each person keeps them from speaking in one beat.
        yield return Wait.Seconds(World.Sparkle.Float(0, .3f));
        var word = new Label("CUTSCENE-TICK", TextStyles.Bold(TextSize.Label).Centred, Theme.InkOnPaper);
        var balloon = new DrawnNode((canvas, box) => canvas.Balloon(box, box.Middle.X), word) { Pivot = new(.5f, 1.5f) };
        // At midnight the balloons hang 32 units higher, because the first players stand behind
        // the chairs.
        stage.AddChild(balloon.At(person.Spot!.Value.X + person.Position.X, (IsMidnight ? GuestsTop : HeadTop) + Gap.Huge, 38, 18));
        balloon.ScaleTo(1, .18f).From(Vector3.Zero).Eased(Eases.OutBack);
        person.Talking = true;
        yield return Wait.Seconds(.3f);
        person.Talking = false;
    }

    /// <summary>The clock has done its work. It makes way for Mum, who has brought the soup.</summary>
    IEnumerator<Wait> Dawn()
    {
        const float Small = .38f, Rise = 99;
        AudioManager.Instance.PlayMusicOnChannel(AudioMixerChannelName.Bytes, "Byte Dawn", forceStart: true);
        var wednesday = new DrawnNode((canvas, box) => canvas.Strip(box, Texts.Get("CUTSCENE-WEDNESDAY"), TextSize.Banner));
        stage.AddChild(wednesday.At(0, 116, 128, 24)).ScaleTo(1, .5f).From(.4f).Eased(Eases.OutBack);
        dusk.FadeTo(0, 1.5f);
        time.FadeTo(0, .3f);
        clock.ScaleTo(Small, .7f).Eased(Eases.InOutQuad);
        clock.MoveTo(new(0, Rise, 0), .7f).Eased(Eases.InOutQuad);
        // The standing guests are not part of the table, so Everybody lacks them.
        foreach (var person in Everybody.Concat(guests.Nodes.OfType<SeatedFigure>())) person.Mood = Mood.Glad;
        stage.AddChild(new ParticleEmitter("common/confetti").At(0, 70));
        yield return Seconds(3);
    }

    Tween TurnHand(float degrees, float seconds) => Tweens.Change(clock, "hand", () => Hand.Turn, to => Hand.Turn = to, degrees, seconds);

    void ShowTime(int minutesPassed)
    {
        // TimeOnly wraps round at midnight: 6 minutes give 0:00, not 24:00.
        var now = stopped.AddMinutes(minutesPassed);
        time.Text = UiText.Plain($"{now.Hour}:{now.Minute:00}");
    }
}
