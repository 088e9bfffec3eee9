using static GameLib.AssetBuilder.Sounds.Band;
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>Battle royal: velvet, brass and a raised eyebrow.</summary>
public static class RedCurtain
{
    private const string Drama = "Dm | Bb | Gm | A7";

    public static Song Write()
    {
        var bass = GrowlBass.Bass("1..1 ..1. 1.8. 5.1. | 1..1 ..1. 1.8. 5.<.");
        var tango = Brass.Chords("x-.x -.x- .... x.x.");
        var theme = Strings.Melody("""
            5,--- 4,-3,- 1,--- 3,-5,- | 6,--- 5,-3,- 1,--- ---- | 4,--- 6,-1- 6,--- 4,--- | 5,--- 2,-5,- 7,#--- ----
            | 1--- 7,-5,- 3--- 2-1- | 1--- 6,-1- 3--- ---- | 4--- 3-1- 6,--- 1--- | 2--- ---- 7,#--- ....
            """);
        var spiral = Marimba.Arpeggio("1234 3213 1234 5432");
        var middle = Lead.Melody("""
            4--- 6-1'- 4'--- 3'-1'- | 2'--- 7-4- 2'--- ---- | 3'--- 1'-5- 3'--- 2'-1'- | 1'--- 6-3- 1'--- ----
            | 4--- 6-1'- 4'--- 3'-1'- | 2'--- 7-2'- 4'--- ---- | 5--- 2'-5- 7#--- 5--- | 2'--- ---- 7#--- ....
            """);

        return new("RedCurtain", 126, "Dm",
            new(4, Drama, tango, Kick.Beat("xxxx"), Snap.Beat(".x.x"), Rising),
            new(8, Drama, [.. Chase, bass, tango, theme, Opening]),
            new(8, "Gm | C | F | Bb | Gm | C | A7 | A7", [.. Disco, bass, spiral, middle, Pad.Chords("x")]),
            new(4, "Bb | Gm | A7 | A7", Pad.Chords("x"), spiral, Tom.Beat("x..x ..x. | % | x.x.x.x. | xxxx xxxx xxxx XXXX"), Rising),
            new(8, Drama, [.. Chase, bass, tango, theme, spiral, Opening]),
            new(2, "Gm A7 | Dm", tango, bass, Kick.Beat("xxxx | x"), Strings.Melody("4,-6,- 7,#-2- | 1"), Crash.Beat(". | x")));
    }
}
