/*
 * Builds a song in D major at an easy tempo. Write prepares two basses, chords and tunes, then
 * alternates sections over Sky with sections that start from Bm7, changing the players each time.
 * The final chorus and the ending are lifted by two half-tones, and both swing and hall are set on
 * the song as a whole.
 */
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;
using static GameLib.AssetBuilder.Sounds.Machines;
using static GameLib.AssetBuilder.Sounds.StreetBand;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>The menu's second record: a small radio, a wide sky.</summary>
public static class RooftopRadio
{
    private const string Sky = "Gmaj9 | F#m7 | Em9 | A13";

    public static Song Write()
    {
        var bass = RubberBass.Bass("1--- ..1- 5--8 ---. | 1--- ..1- 5--- ..<-");
        var piano = Organ.Chords("x--- --x- ---- ..x.");
        // What 4 plays depends on the chord: Gmaj9 has four keys and gives its highest, 66, while
        // F#m7 has three and gives its lowest an octave up, 69.
        var strum = Clavinet.Arpeggio("1.2. 3.4. 3.2. 3.2.");
        var tune = (Reed with { Cutoff = 1800, Volume = -15 }).Melody("""
            5--3 --5- 6--- ---- | 5--3 --2- 7,--- ---- | 4--2 --4- 6--- ---- | 5--- 4-3- 5--- ....
            | 1'--6 --1'- 3'--- ---- | 2'--- 1'-7- 5--- ---- | 6--4 --6- 1'--- 7-6- | 7--- ---- 5--- ....
            """);
        var sky = (SteelPan with { Loudness = new(0.002f, 2, 0, 0.5f), Volume = -7 }).Melody("""
            3-5- ---- ..1'- 7--- | 5--- ---- ---- .... | 6-5- ---- ..3- 5--- | 2--- ---- ---- ....
            | 3-5- ---- ..1'- 2'--- | 7--- ---- ..5- 3--- | 6--- 5--- 3--- 2--- | 5--- ---- ---- ....
            """);

        // A9sus4 has no third, so Chord.Step answers 3 with its fourth: 33 + 5 = 38.
        var stroll = RubberBass.Bass("1-3- 5--- 8--5 3--- | 1-3- 5--- 8--- ..<-");
        var sung = FarHorns.Arpeggio("4--- 3--- 4--5 ---- | 3--- ---- ---- ....");

        return new("RooftopRadio", 100, "D",
            new(4, Sky, piano, strum, Shaker.Beat("oxox oxox oxox oxox")),
            new(8, Sky, [.. TwoStep, bass, piano, tune]),
            new(8, "Bm7 | F#m7 | Gmaj9 | A9sus4", [.. Snaps, bass, strum, sky, HornPad.Chords("x"), Tick.Beat("xoxo xoxo xoxo xoxo")]),
            new(8, Sky, [.. TwoStep, bass, piano, strum, tune, Opening, (Reed with { Volume = -25 }).Arpeggio("4 | 4 | 3 | 3")]),
            new(8, "Bm7 | F#m7 | Gmaj9 | A9sus4", [.. Snaps, stroll, piano, sung]),
            new(8, Sky, [.. TwoStep, stroll, piano, strum, tune, sung, Opening]) { Lift = 2 },
            new(2, "Gmaj9 A9sus4 | Dmaj9", piano, HornPad.Chords("x"), RubberBass.Bass("1-5- 1-<- | 1"), LongKick.Beat("x.x. | x"), strum) { Lift = 2 })
        {
            // Second sixteenths come 0.78 ticks late, 39 ms at 100 beats a minute.
            Swing = 0.26f,
            HallSeconds = 2.2f,
        };
    }
}
