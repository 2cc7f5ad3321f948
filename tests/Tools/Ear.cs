using Engine.Audio;
using Engine.Content;

namespace Tests;

/// <summary>A sound device that notes the files it is playing. They never end by themselves.</summary>
sealed class Ear : IAudioOutput
{
    public List<string> Heard { get; } = [];

    public IVoice Play(ContentFile file, bool loop, float pitch, float volume)
    {
        var name = Path.GetFileNameWithoutExtension(file.Name);
        Heard.Add(name);
        return new Voice(() => Heard.Remove(name));
    }

    sealed class Voice(Action stopped) : IVoice
    {
        public float Volume { set { } }
        public void Stop() => stopped();
    }
}
