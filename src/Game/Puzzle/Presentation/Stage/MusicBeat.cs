namespace GameLib;

/// <summary>The beat of the music that plays, for whatever dances to it. Without music it goes on at an even pace.</summary>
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
            var music = SoundManager.instance;
            if (music.currBgmFileName != track)
            {
                track = music.currBgmFileName;
                pace = BgmDataTable.GetBgmInfo(track).bpm is > 0 and var bpm ? bpm : SilentPace;
            }
            var seconds = music.currBgmPosition > 0 ? music.currBgmPosition : World.Current.Clock.Time;
            return seconds * pace / 60;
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
