/*
 * Parses an embedded text of name=number lines into a dictionary once and answers lookups from it;
 * an unknown name throws.
 */
using System.Globalization;

namespace GameLib.LocalServer;

/// <summary>The extra benefits of VIPs, by their names in assets/tuning/vip.txt.</summary>
internal static class VipBenefit
{
    private static readonly Dictionary<string, int> benefits = Read();

    public static int Of(string name) => benefits[name];

    private static Dictionary<string, int> Read()
    {
        using var text = new StreamReader(typeof(VipBenefit).Assembly.GetManifestResourceStream("tuning/vip")!);
        // "a = 5 # x" gives a the value 5. Lines without exactly one = are skipped, and a repeated
        // name throws.
        return text.ReadToEnd().Split('\n')
            .Select(static line => line.Split('#')[0].Split('='))
            .Where(static line => line.Length == 2)
            .ToDictionary(static line => line[0].Trim(), static line => int.Parse(line[1], CultureInfo.InvariantCulture));
    }
}
