using System.Text;

namespace GameLib.Tests;

/// <summary>Draws a level at random, of everything that a level can hold, as good or bad as it comes.</summary>
public static class RandomLevel
{
    private static readonly string[] blocks =
        ["1", "2", "3", "4", "5", "6", "S", "F", "H", "V", "R", "b", "p", "o", "O", "i", "m", "t", "w", "c", "C", "D", "G", "J", "x"];

    private static readonly string[] goals = ["boxes", "buttons", "stars", "coffee", "lights", "squares", "crosses", "bombs"];

    private static readonly string[] spawns = ["bt=3", "bt1=4", "ju=2", "cs1=3", "cs2=2", "ta=2", "pw=1", "sq=1", "rb=1", "fb=1"];

    public static string Write(Random random)
    {
        var (width, height) = (random.Next(4, 10), random.Next(4, 10));
        var text = new StringBuilder();
        text.AppendLine(random.Next(3) == 0 ? $"seconds {random.Next(15, 60)}" : $"moves {random.Next(5, 30)}");
        var colours = string.Join(' ', Enumerable.Range(1, 6).OrderBy(_ => random.Next()).Take(random.Next(3, 7)));
        text.AppendLine(random.Next(4) switch
        {
            0 => $"beat {random.Next(1, 5)}",
            1 => $"goal {random.Next(5, 30)} {goals[random.Next(goals.Length)]}",
            _ => $"goal {random.Next(10, 80)} colours {colours[0]}",
        });
        text.AppendLine($"colours {colours}");
        text.AppendLine($"pot {random.Next(1, 4)} {random.Next(1, 5)}");
        text.AppendLine($"gift {(random.Next(2) == 0 ? "hb" : "rb")} {random.Next(1, 5)} {random.Next(1, 8)}");
        if (random.Next(2) == 0) text.AppendLine($"spawn min {spawns[random.Next(spawns.Length)]}");

        var density = random.NextDouble() * 0.7;
        var holes = random.Next(3) == 0 ? 0.12 : 0;
        text.AppendLine("board");
        text.AppendLine(Row(width, _ => random.Next(8) == 0 ? "-" : "v"));
        var board = new string[height][];
        for (var y = 0; y < height; y++)
        {
            board[y] = [.. Enumerable.Range(0, width).Select(_ => random.NextDouble() < holes ? "-" : random.NextDouble() < density ? Block(random) : ".")];
            // A coffee machine takes two cells.
            for (var x = 0; x < width; x++)
                if (board[y][x] == "D" && (y == 0 || board[y - 1][x] != "."))
                    board[y][x] = "b1";
            text.AppendLine(Row(width, x => board[y][x]));
        }
        if (random.Next(2) == 0) AddLayer("chains", 0.25, 3, static block => block is "1" or "2" or "3" or "4" or "5" or "6");
        if (random.Next(3) == 0) AddLayer("glass", 0.4, 4, static _ => true);
        if (random.Next(4) == 0) AddLayer("unlit", 0.2, 1, static _ => true);
        if (random.Next(4) == 0) AddLayer("cards", 0.2, 1, static _ => true);
        if (random.Next(5) == 0) AddRails();
        return text.ToString();

        void AddLayer(string name, double share, int most, Func<string, bool> fits)
        {
            text.AppendLine(name);
            foreach (var row in board)
                text.AppendLine(Row(width, x => row[x] != "-" && fits(row[x]) && random.NextDouble() < share ? $"{random.Next(1, most + 1)}" : "-"));
        }

        // A circuit round the whole board.
        void AddRails()
        {
            text.AppendLine("rails");
            for (var y = 0; y < height; y++)
                text.AppendLine(Row(width, x => y == 0 && x < width - 1 ? ">" : x == width - 1 && y < height - 1 ? "v" : y == height - 1 && x > 0 ? "<" : x == 0 ? "^" : "-"));
        }
    }

    private static string Row(int width, Func<int, string> cell) => " " + string.Join(' ', Enumerable.Range(0, width).Select(cell));

    private static string Block(Random random)
    {
        var block = blocks[random.Next(blocks.Length)];
        return block switch
        {
            "S" or "F" or "H" or "V" or "c" or "C" => $"{block}{random.Next(1, 7)}",
            "b" or "o" or "O" => $"{block}{random.Next(1, 5)}",
            "m" or "t" => $"{block}{random.Next(1, 4)}",
            "p" or "i" or "w" => $"{block}{random.Next(1, 3)}",
            _ => block,
        };
    }
}
