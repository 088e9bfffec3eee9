namespace GameLib.Puzzle;

/// <summary>The codes of blocks in a level's spawn rules, such as bx2 for the second kind of box, and bx for any box.</summary>
public enum EBlockCode
{
    nb1 = 1, nb2, nb3, nb4, nb5, nb6, // normal blocks, by colour
    nb = 9, // a normal block of any colour
    bx = 10, bx1, bx2, bx3, bx4, // boxes
    ch = 20, ch1, ch2, ch3, // chains
    bt = 30, bt1, bt2, bt3, // macarons
    ju = 40, // coffee
    cs1 = 50, // half capsules
    cs2 = 60, // whole capsules
    ta = 70, ta1, ta2, ta3, // pop stars
    pw = 80, pw1, pw2, // power blocks
    sq = 91, hb, vb, fb, rb, // bombs: rocket, row, column, 5 × 5 and rainbow
}
