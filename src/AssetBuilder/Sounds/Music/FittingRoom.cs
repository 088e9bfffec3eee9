/*
 * Composes a looping song of 28 bars, exactly 60 seconds at 112 beats a minute. Write builds the
 * lines and alternates the tune in Steps with a hummed one over other chords. No section is
 * written as an ending, because the music starts again.
 */
using static GameLib.AssetBuilder.Sounds.Band;
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>Music for making one's avatar: light feet in front of a mirror.</summary>
public static class FittingRoom
{
    private const string Home = "Gmaj7 | Em7 | Am7 | D9sus4";

    /// <summary>
    /// Numbers count in the key of G, not from the chord, so the tune belongs to the four chords of
    /// Home.
    /// </summary>
    private const string Steps = "5.3. 5.6. 5.3. 1... | 3.1. 3.5. 3.1. 6,... | 4.2. 4.6. 4.2. 1... | 5.2. 5.4. 2'.1'. 6.5.";

    public static Song Write()
    {
        var bass = RoundBass.Bass("1--. ..1- ..5- 8-5- | 1--. ..1- ..5- 3-<-");
        // All four strokes fall between the beats, on the third sixteenth of each, which leaves
        // the beats to kick and snaps.
        var piano = ElectricPiano.Chords("..x- ..x- ..x- -.x.");
        Line[] steps = [Marimba.Melody(Steps), Chip.Melody(Steps)];
        var humming = Whistle.Melody("""
            6--- 5-6- 1'--- ---- | 7--- 6-5- 3--- ---- | 4--- 3-4- 6--- ---- | 5--- 4-2- 7,--- ....
            | 1'--- 7-1'- 3'--- ---- | 2'--- 1'-7- 5--- ---- | 1'--- 6-4- 2--- 4--- | 2'--- ---- 7--- ....
            """);

        return new("FittingRoom", 112, "G",
            new(4, Home, [.. steps, piano, Snap.Beat(".x.x")]),
            new(8, Home, [.. Snaps, .. steps, piano, bass]),
            new(8, "Cmaj7 | Bm7 | Am7 | D7", [.. Snaps, humming, piano, bass, Pad.Chords("x"), Tambourine.Beat("oxoxoxox")]),
            new(8, Home, [.. Snaps, .. steps, piano, bass, Bell.Arpeggio("4... ..3. .... 5... | ...."), Tambourine.Beat("oxoxoxox"),
                Guitar.Chords("...x ..x. ...x .x..")]))
        {
            Loops = true,
            Swing = 0.2f,
        };
    }
}
