/*
 * Write builds the text of a level from top to bottom: first the limits, goal and colours, then
 * the board, then optional grids laid over it. The cells in board are settled before the grids are
 * written, as these look there for holes and for blocks that fit. The local functions share text,
 * board, random and the size. Everything is drawn from the Random passed in, so the same seed
 * gives the same level, and one more draw changes whatever comes after it.
 */
using System.Text;

namespace GameLib.Tests;

/// <summary>Draws a level at random, of everything that a level can hold, as good or bad as it comes.</summary>
public static class RandomLevel
{
    private static readonly string[] blocks =
        ["1", "2", "3", "4", "5", "6", "S", "F", "H", "V", "R", "b", "p", "o", "O", "i", "m", "t", "w", "c", "C", "D", "G", "J", "x"];

    private static readonly string[] goals = ["boxes", "buttons", "trophies", "stars", "coffee", "lights", "squares", "crosses", "bombs"];

    private static readonly string[] spawns = ["bt=3", "bt1=4", "ju=2", "cs1=3", "cs2=2", "ta=2", "pw=1", "sq=1", "rb=1", "fb=1"];

    private static readonly char[] ways = ['v', '>', '<', '^'];

    public static string Write(Random random)
    {
        // The upper bound of Next is exclusive, so both sides measure 4 to 9 cells. AddFigures
        // relies on the least size.
        var (width, height) = (random.Next(4, 10), random.Next(4, 10));
        var text = new StringBuilder();
        text.AppendLine(random.Next(3) == 0 ? $"seconds {random.Next(15, 60)}" : $"moves {random.Next(5, 30)}");
        // Shuffles the numbers 1 to 6 and keeps three to six of them, so no colour comes twice. A
        // colour goal takes the first and thus asks for a colour that the level has.
        int[] colours = [.. Enumerable.Range(1, 6).OrderBy(_ => random.Next()).Take(random.Next(3, 7))];
        var isBattle = random.Next(4) == 0;
        text.AppendLine(isBattle ? $"beat {random.Next(1, 5)}"
            : random.Next(3) == 0 ? $"goal {random.Next(5, 30)} {goals[random.Next(goals.Length)]}"
            : $"goal {random.Next(10, 80)} colours {colours[0]}");
        text.AppendLine($"colours {string.Join(' ', colours)}");
        text.AppendLine($"pot {random.Next(1, 4)} {random.Next(1, 5)}");
        text.AppendLine($"gift {(random.Next(2) == 0 ? "hb" : "rb")} {random.Next(1, 5)} {random.Next(1, 8)}");
        if (random.Next(2) == 0) text.AppendLine($"spawn min {spawns[random.Next(spawns.Length)]}");

        var density = random.NextDouble() * 0.7;
        var holes = random.Next(3) == 0 ? 0.12 : 0;
        var flow = random.Next(3) == 0 ? ways[random.Next(ways.Length)] : 'v';
        // Spawn spots lie on the side from which the blocks come.
        text.AppendLine("board");
        // The board is written with a border of one cell all round, hence width + 2 columns and a
        // row above and below.
        text.AppendLine(Row(width + 2, x => Spot('v', x > 0 && x <= width)));
        var board = new string[height][];
        for (var y = 0; y < height; y++)
        {
            board[y] = [.. Enumerable.Range(0, width).Select(_ => random.NextDouble() < holes ? "-" : random.NextDouble() < density ? Block(random, colours) : ".")];
            // A coffee machine takes two cells.
            for (var x = 0; x < width; x++)
            {
                // The second cell is the one above, which must exist and be empty. Rows are made
                // from the top, so the row above is final by now.
                if (board[y][x] == "D" && (y == 0 || board[y - 1][x] != "."))
                    board[y][x] = "b1";
            }
            text.AppendLine(Row(width + 2, x => x == 0 ? Spot('>') : x > width ? Spot('<') : board[y][x - 1]));
        }
        text.AppendLine(Row(width + 2, x => Spot('^', x > 0 && x <= width)));

        // Figures need a board without holes. With a share of 1, the glass below then covers every
        // cell.
        var isBuried = holes == 0 && !isBattle && random.Next(4) == 0;
        if (random.Next(2) == 0) AddLayer("chains", 0.25, 3, static block => block is "1" or "2" or "3" or "4" or "5" or "6");
        if (isBuried || random.Next(3) == 0) AddLayer("glass", isBuried ? 1 : 0.4, 4, static _ => true);
        if (random.Next(4) == 0) AddLayer("unlit", 0.2, 1, static _ => true);
        if (random.Next(4) == 0) AddLayer("cards", 0.2, 1, static _ => true);
        if (random.Next(3) == 0) AddLayer("exits", 0.1, 1, static _ => true);
        if (isBuried) AddFigures();
        // All blocks that leave the main flow go to the same side. Otherwise flows could form a closed ring, in which blocks would only rest.
        var isUpright = flow is 'v' or '^';
        var strays = random.Next(3) == 0 ? 0.2 : 0;
        // For a flow of 'v' or '^' a stray cell points to '>', for the other two to 'v'.
        AddGrid("flow", (x, y) => board[y][x] == "-" ? "-" : random.NextDouble() >= strays ? $"{flow}" : isUpright ? ">" : "v");
        if (random.Next(3) == 0) AddWarps();
        // Rails also carry cells to where the level has holes. Cells flow down there, so only levels that flow down get rails.
        else if (flow == 'v' && random.Next(4) == 0) AddRails();
        return text.ToString();

        // Only the side that matches the flow gets spots, and there about one in eight is left
        // out.
        string Spot(char way, bool isBeside = true) => isBeside && way == flow && random.Next(8) > 0 ? $"{way}" : "-";

        // The function gets the coordinates of the board without its border, hence x - 1. The
        // border itself is always "-".
        void AddGrid(string name, Func<int, int, string> cell)
        {
            text.AppendLine(name);
            for (var y = 0; y < height; y++) text.AppendLine(Row(width + 2, x => x == 0 || x > width ? "-" : cell(x - 1, y)));
            text.AppendLine(Row(width + 2, static _ => "-"));
        }

        // Holes stay "-", and a cell that is hit gets a strength from 1 to most.
        void AddLayer(string name, double share, int most, Func<string, bool> fits) => AddGrid(name, (x, y) =>
            board[y][x] != "-" && fits(board[y][x]) && random.NextDouble() < share ? $"{random.Next(1, most + 1)}" : "-");

        void AddFigures()
        {
            text.AppendLine("bury 1 1");
            // The figure is three cells wide and two high, and these bounds keep it on the board.
            var (x, y) = (random.Next(width - 2), random.Next(height - 1));
            // The second figure lies in the row below the first, or in the top row if there is
            // none: with height 6 and y = 4, (4 + 2) % 6 = 0. At four rows or more the two can't
            // overlap.
            AddGrid("figures", (column, row) => column >= x && column < x + 3 && row >= y && row < y + 2 ? "a" : row == (y + 2) % height && column < 2 ? "B" : "-");
        }

        void AddWarps()
        {
            var ends = new Dictionary<(int, int), char>();
            // The limit is drawn anew before each round. The first round always comes, the second
            // in two of three cases and the third after that in one of three.
            for (var letter = 0; letter < random.Next(1, 4); letter++)
            {
                var (from, to) = (Draw(), Draw());
                // Warps lead to the side that strays take, right or down, so that they can't close
                // a ring either. This also rules out a warp onto its own cell.
                var isAside = isUpright ? to.X > from.X : to.Y > from.Y;
                // A pair that doesn't fit is dropped rather than drawn again, so its letter is
                // missing and the grid may even stay empty.
                if (!isAside || ends.ContainsKey(from) || ends.ContainsKey(to) || board[from.Y][from.X] == "-" || board[to.Y][to.X] == "-") continue;
                (ends[from], ends[to]) = ((char)('A' + letter), (char)('a' + letter));
            }
            AddGrid("warps", (x, y) => ends.TryGetValue((x, y), out var end) ? $"{end}" : "-");

            (int X, int Y) Draw() => (random.Next(width), random.Next(height));
        }

        // A circuit round the whole board.
        void AddRails() => AddGrid("rails", (x, y) =>
            y == 0 && x < width - 1 ? ">" : x == width - 1 && y < height - 1 ? "v" : y == height - 1 && x > 0 ? "<" : x == 0 ? "^" : "-");
    }

    private static string Row(int width, Func<int, string> cell) => " " + string.Join(' ', Enumerable.Range(0, width).Select(cell));

    private static string Block(Random random, int[] colours)
    {
        var block = blocks[random.Next(blocks.Length)];
        // Some blocks need a number after their letter, whose range depends on the kind. Those
        // with a colour take one of the level's own.
        return block switch
        {
            "S" or "F" or "H" or "V" => $"{block}{random.Next(1, 7)}",
            "c" or "C" => $"{block}{colours[random.Next(colours.Length)]}",
            "b" or "o" or "O" => $"{block}{random.Next(1, 5)}",
            "m" or "t" => $"{block}{random.Next(1, 4)}",
            "p" or "i" or "w" => $"{block}{random.Next(1, 3)}",
            _ => block,
        };
    }
}
