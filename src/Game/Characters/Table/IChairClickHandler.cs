using Engine.Scene;

namespace Orvane.CharacterSystem;

/// <summary>A screen or mode that has its own idea of what a click on a chair means.</summary>
public interface IChairClickHandler
{
    /// <summary>Answers whether the click is dealt with; if not, the next handler is asked.</summary>
    bool OnChairClick(ChairTable chair);
}

/// <summary>A screen during which the chairs refuse every click.</summary>
public interface ILocksChairs : IChairClickHandler
{
    bool IChairClickHandler.OnChairClick(ChairTable chair)
    {
        World.Current.Get<UiSounds>().Play(UiSounds.Cancel);
        return true;
    }
}
