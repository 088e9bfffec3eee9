namespace GameLib.Engine;

/// <summary>
/// A movement of a skeleton. A looping one goes on from its last frame to its first, so it is one step longer. Any other ends on its last
/// frame.
/// </summary>
public sealed record MotionClip(string Name, int FrameCount, float FramesPerSecond)
{
    private const int MaxFrames = 100_000, MaxTracks = 1000;

    /// <summary>How many beats of the music the clip lasts: it is then played by the beat. 0 when it goes by seconds.</summary>
    public float Beats { get; init; }

    public bool IsLooping { get; init; }

    public BoneTrack[] Tracks { get; init; } = [];

    /// <summary>When switches change, in order of time. A switch that isn't set at the start keeps its value.</summary>
    public SwitchKey[] Switches { get; init; } = [];

    public MotionEvent[] Events { get; init; } = [];

    /// <summary>In frames.</summary>
    public float Length => IsLooping ? FrameCount : Math.Max(FrameCount - 1, 1);

    public byte[] ToBytes()
    {
        var writer = new BodyWriter();
        writer.Write(Name);
        writer.Write(FrameCount);
        writer.Write(FramesPerSecond);
        writer.Write(Beats);
        writer.Write(IsLooping ? 1 : 0);
        writer.Write(Tracks.Length);
        foreach (var track in Tracks)
        {
            writer.Write(track.Bone);
            writer.WriteTurns(track.Turns);
            writer.Write<System.Numerics.Vector3>(track.Places);
            writer.Write<float>(track.Scales);
        }
        writer.Write<SwitchKey>(Switches);
        writer.Write(Events.Length);
        foreach (var moment in Events)
        {
            writer.Write(moment.Frame);
            writer.Write(moment.Name);
        }
        return writer.ToArray();
    }

    /// <exception cref="BundleException">The data is damaged.</exception>
    public static MotionClip Read(byte[] data)
    {
        var reader = new BodyReader(data, nameof(MotionClip));
        var clip = new MotionClip(reader.Text(), reader.Count(MaxFrames), reader.Float()) { Beats = reader.Float(), IsLooping = reader.Int() != 0 };
        reader.Require(clip.FrameCount > 0 && clip.FramesPerSecond > 0 && clip.Beats >= 0, "it has no length");
        var tracks = new BoneTrack[reader.Count(MaxTracks)];
        for (var i = 0; i < tracks.Length; i++)
        {
            tracks[i] = new BoneTrack(reader.Text())
            {
                Turns = reader.Turns(MaxFrames),
                Places = reader.Array<System.Numerics.Vector3>(MaxFrames),
                Scales = reader.Array<float>(MaxFrames),
            };
            reader.Require(Fits(tracks[i].Turns.Length) && Fits(tracks[i].Places.Length) && Fits(tracks[i].Scales.Length), "a track has another length");
        }
        var switches = reader.Array<SwitchKey>(MaxFrames);
        var events = new MotionEvent[reader.Count(MaxFrames)];
        for (var i = 0; i < events.Length; i++) events[i] = new MotionEvent(reader.Float(), reader.Text());
        return clip with { Tracks = tracks, Switches = switches, Events = events };

        bool Fits(int length) => length <= 1 || length == clip.FrameCount;
    }
}
