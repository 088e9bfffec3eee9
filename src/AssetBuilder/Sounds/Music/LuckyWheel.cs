/*
 * Composes a looping song of 40 bars, about 89 seconds at 108 beats a minute, with far more Swing
 * than its neighbours. Write sets up the instruments, makes lines from them and alternates the
 * tune over Round with a bridge. The feet take Snaps from its second line on, because the first is
 * a kick and this song brings its own; that line has to stay first in Grooves.
 */
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;
using static GameLib.AssetBuilder.Sounds.Machines;
using static GameLib.AssetBuilder.Sounds.StreetBand;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>Music for the plaza's vendor: a wink in swing time.</summary>
public static class LuckyWheel
{
    private const string Round = "C6 | A7 | Dm7 | G7";

    /// <summary>
    /// Counts in the key of C and follows Round closely: over A7, "1#.3. 5.6." gives C sharp, E, G
    /// and A, the notes of that chord.
    /// </summary>
    private const string Tune = """
        5.3. 5.6. 5-3- 1... | 1#.3. 5.6. 5-3- 1#... | 2.4. 6.1'. 6-4- 2... | 7,.2. 4.5. 4-2- 7,...
        | 5.3. 5.1'. 6-5- 3... | 3.5. 6.1'#. 3'-1'#- 6... | 6.4. 2.4. 6-1'- 2'... | 7.5. 4.2. 5--- ....
        """;

    public static Song Write()
    {
        // A small band: light drums, and the instruments that play chords far to the left and right.
        Line[] feet = [(SoftKick with { Volume = -7 }).Beat("x... .... x... ..x."), .. Snaps[1..]];
        // An instrument and not yet a line, like organ below, because each of them plays two
        // different patterns.
        var bass = RubberBass with { Volume = -18, Sub = 0.4f, Cutoff = 900 };
        var organ = Organ with { Volume = -17, Pan = 0.7f };
        var walk = bass.Bass("135< | 135> | 1358 | 135<");
        var comping = organ.Chords("..x. ...x ..x. .... | ..x. ...x .... x...");
        var strum = (Clavinet with { Volume = -10, Pan = -0.8f }).Chords(".x.x | .... x... .... x..x");
        Line[] tune = [SteelPan.Melody(Tune), (Clavinet with { Octave = 1, Pan = 0.6f, Volume = -11 }).Melody(Tune)];
        // Played by the organ, in the gaps of the tune.
        var horns = organ.Chords(". | .... .... ...x .x.. | . | x-.x .... .... ....");
        // In its second and sixth bars, 1'# falls on the last beat, where A7 has replaced Em7 and
        // needs the C sharp.
        var bridge = SteelPan.Melody("""
            6--- 5-6- 1'--- 6--- | 7--- 5-7- 3'--- 1'#--- | 2'--- 1'-6- 4--- 6--- | 5--- 4-2- 7,--- ....
            | 3'--- 1'-6- 4--- 6--- | 5--- 3-5- 6--- 1'#--- | 1'--- 6-4- 2--- 4--- | 2'--- ---- 7--- ....
            """);

        return new("LuckyWheel", 108, "C",
            new(8, Round, [.. feet, walk, comping, strum, .. tune]),
            new(8, "Fmaj7 | Em7 A7 | Dm7 | G7", [.. feet, walk, comping, strum, bridge, Tick.Beat("x.xo x.xo x.xo x.xo")]),
            new(8, Round, [.. feet, walk, comping, strum, .. tune, horns, Tick.Beat("x.xo x.xo x.xo x.xo"), Cowbell.Beat(".x.x")]),
            new(8, "Fmaj7 | Em7 A7 | Dm7 | G7", [.. feet, bass.Bass("1--. 5--. 1--. 5-<-"), comping, FarHorns.Arpeggio("4--- 3--- 4--5 ---- | 3--- 4--- 3--- ....")]),
            new(8, Round, [.. feet, walk, comping, strum, .. tune, horns, Tick.Beat("x.xo x.xo x.xo x.xo"), Cowbell.Beat(".x.x")]) { Lift = 1 })
        {
            Loops = true,
            Swing = 0.6f,
        };
    }
}
