using Engine.Audio;
using Engine.Flow;
using Engine.Scene;

/// <summary>Lets whoever speaks be heard: a soft syllable for every few letters, and silence where they take a breath.</summary>
public sealed class Mumble(Typewriter writer) : Component
{
    const int FewestLetters = 5, MostLetters = 9;

    int next;
    float pitch = 1;

    /// <summary>Somebody begins a line. The same name always has the same voice.</summary>
    public void Begin(ChatTarget speaker, string name)
    {
        next = 0;
        pitch = speaker switch
        {
            // The game master does all the voices, and believes they differ.
            <= ChatTarget.BoxCenter or (>= ChatTarget.NPCLeft and <= ChatTarget.NPCCenter) => 1 + 0.006f * (int)speaker,
            ChatTarget.TV => 1.5f,
            ChatTarget.Mother => 1.2f,
            _ => 0.78f + 0.08f * (name.Sum(letter => letter) % 9),
        };
    }

    protected override void OnFrame()
    {
        if (!writer.IsTyping || writer.Typed <= next) return;
        next = writer.Typed + World.Sparkle.Int(FewestLetters, MostLetters);
        World.Get<Sounds>().Play("Story Voice", pitch: pitch);
    }
}
