namespace GameLib.Player;

/// <summary>The film that a player watches for a reward.</summary>
public interface IAdvertFilm
{
    /// <param name="ended">Gets whether it was watched to its end.</param>
    void Play(Action<bool> ended);
}
