namespace GameLib.Player;

/// <summary>The film that is shown to who wants a reward for watching.</summary>
public interface IAdvertFilm
{
    /// <param name="ended">Gets whether it was watched to its end.</param>
    void Play(Action<bool> ended);
}
