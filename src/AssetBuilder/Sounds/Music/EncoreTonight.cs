/*
 * Composes a looping song of 32 bars, about 63 seconds at 122 beats a minute. Write first makes
 * one line per instrument, then stacks them into sections that grow from pad and kick to the full
 * band. Patterns shorter than a section repeat, and the number of steps in a bar sets their
 * length: "xxxx" are quarters, ".x.x.x.x" eighths.
 */
using static GameLib.AssetBuilder.Sounds.Band;
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>The launcher's anthem: curtain up, lights on.</summary>
public static class EncoreTonight
{
    /// <summary>
    /// Eight bars, so the opening section of four bars reaches only the first four chords.
    /// </summary>
    private const string Rise = "Fmaj7 | G | Em7 | Am7 | Fmaj7 | G | Am7 | C/E";

    public static Song Write()
    {
        var bass = FunkBass.Bass("..1. ..1. ..1. 8.1. | % | % | ..1. ..1. ..5. 8.<.");
        var chords = Stabs.Chords("x--x --x- --x- x---");
        var glitter = Chip.Arpeggio("1.3.4.3. 5.4.3.4.");
        var pad = Pad.Chords("x");
        var hook = Lead.Melody("""
            3'--3' -.2'- 1'--6 ---- | 2'--2' -.1'- 7--5 ---- | 7--7 -.1'- 2'--3' ---- | 1'--- 6--- 5-6- 1'-2'-
            | 3'--3' -.2'- 1'--6 --1'- | 2'--2' -.3'- 5'--2' ---- | 3'--- --2'- 1'--2' --1'- | 5--- ---- ---- ....
            """);
        var verse = Whistle.Melody("""
            ..3- 5--3 ---- 5-3- | 2--- ---- ..7,- 1-2- | ..1- 3--1 ---- 3-5- | 2--- ---- ---- ....
            | ..3- 5--6 ---- 5-3- | 5--- ---- ..7- 5-3- | ..6- 1'--6 ---- 5-3- | 5--- ---- 7-2'- ....
            """);
        // One long note per bar, picked from the chords of Rise: C over Fmaj7, B over G and Em7, C
        // over Am7. New chords there need new notes here.
        var answer = Strings.Melody("1 | 7, | 7, | 1 | 6, | 7, | 1 | 1");

        return new("EncoreTonight", 122, "C",
            new(4, Rise, pad, glitter, bass, Kick.Beat("xxxx"), Hat.Beat(".x.x.x.x")),
            new(4, "Fmaj7 | G | Am7 | G", pad, glitter, bass, Kick.Beat("xxxx | % | xxxxxxxx | x.x. x.x. x... ...."), Hat.Beat(".x.x.x.x"), Rising),
            new(8, Rise, [.. Disco, bass, chords, pad, hook, Opening]),
            new(8, "Am7 | Em7 | Fmaj7 | G", [.. Disco, bass, glitter, pad, verse]),
            new(8, Rise, [.. Disco, bass, chords, glitter, pad, hook, answer, Opening]))
        {
            Loops = true,
            HallSeconds = 2.4f,
        };
    }
}
