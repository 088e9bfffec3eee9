namespace GameLib.Foundation;

/// <summary>The beat of the music that plays, for everything that dances to it. Without music it keeps a steady tempo.</summary>
public sealed class MusicBeat
{
    private const int SilentPace = 110;

    private string track = "";
    private int pace = SilentPace;

    /// <summary>Beats since the music began.</summary>
    public double Now
    {
        get
        {
            var position = SoundManager.instance.currBgmPosition;
            return (position > 0 ? position : World.Current.Clock.Time) * PerSecond;
        }
    }

    public float PerSecond
    {
        get
        {
            var music = SoundManager.instance.currBgmFileName;
            if (music != track)
            {
                track = music;
                pace = BgmDataTable.GetBgmInfo(track).bpm is > 0 and var bpm ? bpm : SilentPace;
            }
            return pace / 60f;
        }
    }

    /// <summary>1 on the beat, and falling to 0 until the next.</summary>
    public float Hit
    {
        get
        {
            var left = 1 - (float)(Now % 1);
            return left * left;
        }
    }
}
