namespace GameLib.Engine;

/// <summary>One sound that is being heard.</summary>
public interface ISoundVoice
{
    /// <summary>From 0 to 1.</summary>
    float Volume { set; }

    /// <summary>For how many seconds it has been heard; null when it can't tell.</summary>
    double? Heard => null;

    void Pause();

    void Resume();

    void Stop();
}
