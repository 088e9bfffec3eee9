namespace GameLib.Foundation;

/// <summary>A shared part that shows messages over any screen and must stop when the scene changes.</summary>
public interface IQuietened
{
    void QuietDown();
}
