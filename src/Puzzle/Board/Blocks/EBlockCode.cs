namespace GameLib.Puzzle;

/// <summary>The short names of blocks in a level's spawn sequences. Without a number: any product of the type.</summary>
public enum EBlockCode
{
    nb1 = 1, nb2, nb3, nb4, nb5, nb6,
    nb = 9,
    bx = 10, bx1, bx2, bx3, bx4,
    ch = 20, ch1, ch2, ch3,
    bt = 30, bt1, bt2, bt3,
    ju = 40,
    cs1 = 50,
    cs2 = 60,
    ta = 70, ta1, ta2, ta3,
    pw = 80, pw1, pw2,
    sq = 91, hb, vb, fb, rb,
}
