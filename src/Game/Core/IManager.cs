namespace Orvane.Core;

/// <summary>A screen or mode of the game, started and ended by the <see cref="GameManager"/> alone.</summary>
public interface IManager
{
    void OnStartManager(object[] list);

    void OnEndManager();
}
