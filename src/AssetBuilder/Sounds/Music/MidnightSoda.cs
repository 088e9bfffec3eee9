/*
 * Composes a song of 48 bars, about 111 seconds at 104 beats a minute. Write makes the lines, then
 * moves from a thin intro through verses and contrasting parts to a quiet bridge, a verse with a
 * raised key and an ending. It does not loop, so the last section brings the music to rest, and it
 * repeats Lift = 2 to stay in the raised key.
 */
using static GameLib.AssetBuilder.Sounds.Band;
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>The menu's first record: a warm night, a cold drink, the city below.</summary>
public static class MidnightSoda
{
    /// <summary>
    /// The last bar holds two chords, each for half of it.
    /// </summary>
    private const string Verse = "Bbmaj9 | A7 | Dm9 | Cm9 F13";

    public static Song Write()
    {
        // The fourth bar starts again on 1 in its middle, so that F13 gets its own root after Cm9.
        var bass = RoundBass.Bass("1--1 ..5- 8-.5 ..<- | 1--1 ..5- 8-.7 ..<- | 1--1 ..5- 8-.5 ..<- | 1--1 ..<- 1--1 ..<-");
        var piano = ElectricPiano.Chords("x--- ---x --.x ---.");
        var chops = Guitar.Chords("..x. .x.. ..x. .xx.");
        // The 5# in the second bar is C sharp, the third of A7, which is not in the key of F.
        var tune = Whistle.Melody("""
            ..5- 6--5 ---- 3-5- | 7--- --5#- 3--- .... | ..1'- 6--1' ---- 6-5- | 2'--- 1'-6- 3--- ....
            | ..5- 6--1' ---- 2'-1'- | 3'--- 2'-3'- 7--- .... | ..6- 1'--6 ---- 5-3- | 2--- 4-5- 6--- ....
            """);
        // One note per bar for the eight chords from Gm9 to F13, each taken from its chord: D, E,
        // C, D, F, E, C, A.
        var strings = Strings.Melody("6, | 7, | 5, | 6, | 1 | 7, | 5, | 3,");
        var riff = Marimba.Melody("""
            ..6. 4.6. ..1'. .6.. | ..7. 5.7. ..6. .5.. | ..5. 7.5. ..3. .5.. | ..6. 5.6. ..1'. .6..
            | ..6. 4.6. ..1'. .6.. | ..7. 5.7. ..6. .5.. | ..5. 3.5. ..1'. .5.. | ..6. 3.6. ..1'. ....
            """);

        var slow = RoundBass.Bass("1--- ---- 5--- 8--- | 1--- ---- 5--- 7-<-");
        // Follows the chords, so it fits the bridge as well as the verse after it.
        var sung = Choir.Arpeggio("..3- 4--- ---- 3--- | ..4- 3--- ---- ---- | ..3- 4--- ---- 5--- | 4--- ---- 3--- ....");

        // In the ending, Fmaj9 takes the place of Cm9 F13, so the song closes on its home chord.
        // Hats stop in that bar, while kick and bass strike once.
        return new("MidnightSoda", 104, "F",
            new(4, Verse, piano, chops, Hat.Beat("xoxo xoxo xoxo xoxo"), Snap.Beat(".x.x")),
            new(8, Verse, [.. CityNight, bass, piano, chops, tune, Opening]),
            new(8, "Gm9 | C13 | Am7 | Dm9 | Gm9 | C13 | Fmaj9 | F13", [.. CityNight, bass, piano, chops, strings, riff, Conga.Beat("..x. .ox. ..x. xx..")]),
            new(8, Verse, [.. CityNight, bass, piano, chops, tune, (Strings with { Volume = -17 }).Arpeggio("4--- ---- 3--- ----"),
                Bell.Arpeggio("..4. ..5. ..4. ..3. | ..3. ..4. ..3. ...."), Brass.Chords(". | .... .... ..x. .x.. | . | ...."), Opening]),
            new(8, "Gm9 | C13 | Am7 | Dm9", [.. Snaps, slow, piano, sung, Bell.Arpeggio("4... ..3. .... 5... | ....")]),
            new(8, Verse, [.. CityNight, bass, piano, chops, tune, sung, Opening]) { Lift = 2 },
            new(4, "Bbmaj9 | A7 | Dm9 | Fmaj9", piano, chops, Pad.Chords("x"), Hat.Beat("xoxo xoxo xoxo xoxo | % | % | ."),
                SoftKick.Beat("x..x ..x. ..x. .... | % | % | x"), RoundBass.Bass("1--1 ..5- 8-.5 ..<- | % | % | 1"),
                Bell.Arpeggio(". | . | . | 1.2. 3.4. 5--- ----"))
            {
                Lift = 2,
            })
        {
            Swing = 0.22f,
        };
    }
}
