namespace GameLib;

/// <summary>A shared part that speaks beside the screens until they change.</summary>
public interface IQuietened
{
    void QuietDown();
}
