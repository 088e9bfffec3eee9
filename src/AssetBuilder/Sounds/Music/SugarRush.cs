using static GameLib.AssetBuilder.Sounds.Band;
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>Puzzle music: bright, quick and sweet.</summary>
public static class SugarRush
{
    private const string Chorus = "C | G/B | Am7 | Fmaj7";

    public static Song Write()
    {
        var bass = FunkBass.Bass("1.1. ..1. 1.1. 8.1. | 1.1. ..1. 1.1. 8.<.");
        var chords = Stabs.Chords("x-.x -.x- .x-. x-x-");
        var sprinkle = Chip.Arpeggio("1324 3542 3413 2453");
        var hook = Lead.Melody("""
            5-5- 1'-2'- 3'--2' --1'- | 2'-2'- 7-1'- 2'--7 --5- | 1'-1'- 6-7- 1'--3' --2'- | 1'--6 --5- 4--- 5-6-
            | 5-5- 1'-2'- 3'--5' --3'- | 2'--- 3'-2'- 7--- ---- | 1'--3' --1'- 6--- 5-6- | 1'--- ---- ---- ....
            """);
        var verse = Marimba.Melody("""
            ..4. 6.4. 1'.6. 4.6. | ..5. 7.5. 2'.7. 5.7. | ..5. 7.5. 3'.2'. 7.5. | ..6. 1'.6. 3'.1'. 6.5.
            | ..4. 6.4. 1'.6. 4.6. | ..5. 7.5. 2'.7. 5.7. | 1'.5. 3.5. 1'.2'. 3'.5'. | 3'--- 1'--- 5--- ....
            """);
        var build = "Dm7 | G | Em7 | Am7 | Dm7 | G | C | C";

        return new("SugarRush", 126, "C",
            new(4, Chorus, sprinkle, chords, Clap.Beat(".x.x"), Hat.Beat(".x.x.x.x"), Rising),
            new(8, Chorus, [.. Chase, bass, chords, hook, Opening]),
            new(8, build, [.. Disco, bass, verse, Pad.Chords("x"), Guitar.Chords("..x. ..x. ..x. .xx.")]),
            new(4, "Fmaj7 | G | Am7 | G", sprinkle, Pad.Chords("x"), bass, Snare.Beat("x.x.x.x. | % | xxxxxxxx | xxxx xxxx xxxx XXXX"), Rising),
            new(8, Chorus, [.. Chase, bass, chords, hook, sprinkle, Bell.Arpeggio("4--- 3--- | 5--- 4---"), Opening]),
            new(2, "Fmaj7 G | C", chords, bass, Lead.Melody("6-1'- 2'-5'- | 3'"), Kick.Beat("xxxx | x"), Crash.Beat(". | x")));
    }
}
