/*
 * Composes a looping song of 48 bars, about 92 seconds at 125 beats a minute. The heavy sections
 * use Chase, stomp and roar; the fifth changes to Snaps and RoundBass, so that the last one hits
 * harder. That one alone has a Lift, so the key drops back when the song repeats.
 */
using static GameLib.AssetBuilder.Sounds.Band;
using static GameLib.AssetBuilder.Sounds.Drums;
using static GameLib.AssetBuilder.Sounds.Grooves;

namespace GameLib.AssetBuilder.Sounds;

/// <summary>Music for the giant boss on the plaza: every step moves the lamps.</summary>
public static class FloorShaker
{
    private const string Steps = "Em | Em | C | D";

    public static Song Write()
    {
        var stomp = GrowlBass.Bass("1..1 ..8. 1..1 7.5. | 1..1 ..8. 1..1 5.<.");
        var roar = Brass.Chords("x--- .... ..x. x--- | .... .... ..x. x.x.");
        // Written in the key of E minor and used only over Steps.
        var call = Lead.Melody("1'--- 7-5- 3--- 5-7- | 1'--- 2'-3'- 5--- ---- | 3'--- 1'-6- 3--- 6-1'- | 2'--- 7-4- 7--- ....");
        var alarm = Chip.Arpeggio("1.3.2.3. 1.3.2.3.");
        var toms = Tom.Beat("...x ..x. ...x ..x. | ...x ..x. ..xx x.xx");

        // An arpeggio takes its notes from the current chord, so this line works both over Am7 to
        // D and over Steps.
        var sung = Choir.Arpeggio("3--- ---- 3-3- 4--- | 3--- ---- ---- ---- | 4--- ---- 4-4- 5--- | 4--- ---- ---- ....");

        return new("FloorShaker", 125, "Em",
            new(8, Steps, [.. Chase, stomp, roar, toms, Opening]),
            new(8, Steps, [.. Chase, stomp, roar, call, alarm]),
            new(8, "Am7 | Bm7 | Cmaj7 | D", [.. Disco, stomp, alarm, Pad.Chords("x"), Strings.Melody("1 | 2 | 3 | 4 | 3 | 4 | 5 | 4")]),
            new(8, Steps, [.. Chase, stomp, roar, call, toms, Stabs.Chords("x-.x -.x. .x-. x.x."), Opening]),
            new(8, "Am7 | Bm7 | Cmaj7 | D", [.. Snaps, RoundBass.Bass("1--- ..1- 5--- 8-<-"), sung, toms]),
            new(8, Steps, [.. Chase, stomp, roar, call, sung, alarm, Opening]) { Lift = 1 })
        {
            Loops = true,
        };
    }
}
