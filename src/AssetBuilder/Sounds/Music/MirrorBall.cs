/*
 * Composes a song of 58 bars, about 118 seconds at 118 beats a minute, with a written ending.
 * Write makes the lines and recombines them over two chord rounds, Turn and Night. Arpeggios such
 * as sung and answer follow the chord and serve both rounds, while the Hook counts in the key of D
 * minor and appears only over Turn. The last three sections each set Lift = 3, or the key would
 * fall back.
 */
using static GameLib.AssetBuilder.Sounds.Band;
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>Puzzle music: future funk that turns like the ball above the floor, each round in another light.</summary>
public static class MirrorBall
{
    private const string Turn = "Bbmaj9 | C | Am7 | Dm7", Night = "Gm9 | Am7 | Bbmaj9 | C";

    private const string Hook = """
        5-5. 5-7- 1'--- 7-5- | 4-4. 4-5- 7--- 5-4- | 5-5. 5-7- 2'--- 1'-7- | 5--- 3-4- 5--- ....
        | 3'-3'. 3'-2'- 1'--- 7-1'- | 2'-2'. 2'-1'- 7--- ---- | 7-7. 7-5- 4--- 5-7- | 1'--- ---- ---- ....
        """;

    public static Song Write()
    {
        var bass = FunkBass.Bass("1..1 .81. ..1. 8.5. | 1..1 .81. ..5. 7.<.");
        // Takes the place of bass where the music should feel slower: three notes a bar in the
        // first, long ones in between.
        var deep = GrowlBass.Bass("1--- ---- ..1- 5--- | 1--- ---- ..1- 7-<-");
        var sample = Stabs.Chords("x-x. .x-. x-.x -.x.");
        var strings = Strings.Arpeggio("4--- --3- | 3--- --2- | 4--- --3- | 4--- ----");
        var hook = Lead.Melody(Hook);
        // Louder than the usual Bell, -13 instead of -15, because it carries the tune alone before
        // it joins the Lead.
        var bells = (Bell with { Volume = -13 }).Melody(Hook);
        var answer = Marimba.Arpeggio("..4. 5.4. ..3. 4.2. | ..4. 5.4. ..6. 5.4.");
        var sung = Choir.Arpeggio("..3- 4--5 ---- 4--- | ..3- 4--3 ---- ---- | ..3- 4--5 ---- 6--- | 5--- 4--- ---- ....");

        // The first section plays the rhythm of sample with Cutoff 500 instead of 2800, so the
        // same chords sound muffled until the next one opens them up. In the two closing bars the
        // pad's "xx" gives one stroke each to Bbmaj9 and C, and the crash lands on the final Dm9.
        return new("MirrorBall", 118, "Dm",
            new(4, Turn, (Stabs with { Cutoff = 500 }).Chords("x-x. .x-. x-.x -.x."), Kick.Beat("xxxx"), Rising),
            new(8, Turn, [.. Disco, bass, sample, strings, Opening]),
            new(8, Turn, [.. Disco, bass, sample, hook, Conga.Beat("..x. .ox. ..x. xx..")]),
            new(8, Night, [.. CityNight, deep, sung, ElectricPiano.Chords("x--x --x- --x- ..x.")]),
            new(8, Turn, [.. Disco, bass, sample, bells, answer, strings, Opening]),
            new(4, Night, Pad.Chords("x"), answer, ElectricPiano.Chords("x--x --x- --x- ..x."), Snap.Beat(".x.x"), Rising),
            new(8, Turn, [.. Disco, deep, sample, sung, Conga.Beat("..x. .ox. ..x. xx.."), Opening]) { Lift = 3 },
            new(8, Turn, [.. Disco, bass, sample, hook, bells, sung, strings, Opening]) { Lift = 3 },
            new(2, "Bbmaj9 C | Dm9", sample, FunkBass.Bass("1..1 .81. ..5. 7.<. | 1"), Pad.Chords("xx | x"), Kick.Beat("xxxx | x"), Crash.Beat(". | x")) { Lift = 3 })
        {
            Swing = 0.16f,
        };
    }
}
