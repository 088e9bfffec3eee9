namespace GameLib.Foundation;

/// <summary>While a play loads, its own music is not there yet. Until then the dressing room's is heard, more softly.</summary>
public sealed partial class SoundManager
{
    private const float WaitingVolume = 0.6f;

    private SoundPlayer waitingPlayer = null!;

    /// <summary>Where the music that is heard while a play loads goes on the next time, in seconds.</summary>
    private double waitingPlace;

    /// <summary>The source of the music that can be heard now.</summary>
    internal SoundPlayer Heard => waitingPlayer.IsPlaying ? waitingPlayer : bgmPlayer;

    private void FillSilence()
    {
        if (waitingPlayer.IsPlaying)
        {
            waitingPlace = waitingPlayer.Position;
            if (!isMusicOn || !isSinking && !isMusicPaused) waitingPlayer.FadeOut();
        }
        else if (isMusicOn && isSinking && bgmPlayer.Volume == 0 && bgm.GetValueOrDefault(ESOUND_BGM.Create) is { } clip)
        {
            (waitingPlayer.Clip, waitingPlayer.IsLooping) = (clip, true);
            waitingPlayer.PlayFrom(waitingPlace);
            Object.Vary(0, WaitingVolume * StoredVolume, FadeSeconds, volume => waitingPlayer.Volume = volume).RealTime();
        }
    }
}
