using SkiaSharp;

namespace Velmoria.Engine;

/// <summary>Finds installed fonts that hold Japanese and Latin letters in whole and half cells: in the machine's folders, or in those given.</summary>
public sealed class Fonts(Log log, string[]? folders = null)
{
    /// <summary>In the order of preference: family, and the files that hold it. Those whose Latin letters take half a cell come first.</summary>
    static readonly (string Family, string[] Files)[] Wanted =
    [
        ("M+ 1m", ["mplus-1m-regular.ttf", "mplus-1m-medium.ttf", "Mplus1Code-Regular.otf"]),
        ("Noto Sans Mono CJK JP", ["NotoSansCJK-Regular.ttc", "NotoSansMonoCJKjp-Regular.otf", "NotoSansCJKjp-Regular.otf"]),
        ("MS Gothic", ["msgothic.ttc"]),
        ("Osaka-Mono", ["OsakaMono.ttf", "Osaka-Mono.ttf", "Osaka.ttf"]),
        ("IPAGothic", ["ipag.ttf", "ipag.ttc", "fonts-japanese-gothic.ttf"]),
        ("VL Gothic", ["VL-Gothic-Regular.ttf"]),
        ("TakaoGothic", ["TakaoGothic.ttf"]),
        ("BIZ UDGothic", ["BIZ-UDGothicR.ttc", "BIZUDGothic-Regular.ttf"]),
        // macOS may keep the marks of its kana apart from them.
        ("Hiragino Sans", ["ヒラギノ角ゴシック W3.ttc", "ヒラキ\u3099ノ角コ\u3099シック W3.ttc"]),
        ("Yu Gothic", ["YuGothM.ttc", "YuGothR.ttc"]),
        ("Meiryo", ["meiryo.ttc"]),
        ("IPAexGothic", ["ipaexg.ttf"]),
        ("Droid Sans Fallback", ["DroidSansFallbackFull.ttf", "DroidSansFallback.ttf"]),
    ];

    /// <summary>For English, and for what the Japanese font lacks.</summary>
    static readonly string[] LatinOnly =
    [
        "DejaVuSansMono.ttf", "LiberationMono-Regular.ttf", "consola.ttf", "Menlo.ttc", "cour.ttf", "Courier New.ttf",
        "UbuntuMono-R.ttf", "NotoSansMono-Regular.ttf", "FreeMono.ttf", "DejaVuSans.ttf", "arial.ttf", "Arial.ttf",
    ];

    /// <summary>A font that has these has the rest. The last ones are kanji that only Japanese writes so.</summary>
    const string JapaneseSample = "あア。険図駅", LatinSample = "Aa0?";

    /// <summary>No smaller file holds some thousand kanji: it need not be opened.</summary>
    const int LeastJapaneseBytes = 400_000;

    Task<List<Font>>? search;

    /// <summary>The main font, and one for the letters that it lacks; fewer where fewer are installed.</summary>
    public IReadOnlyList<Font> Found
    {
        get
        {
            Prepare();
            return search!.Result;
        }
    }

    public bool HaveJapanese => Found.Any(font => font.Has(JapaneseSample[0]));

    /// <summary>The same without waiting: none while the search goes on.</summary>
    internal IReadOnlyList<Font> FoundSoFar => search is { IsCompletedSuccessfully: true } ? search.Result : [];

    /// <summary>Starts the search beside whatever the caller does next. The library reads all fonts of the machine for it.</summary>
    internal void Prepare() => search ??= Task.Run(Search);

    List<Font> Search()
    {
        var files = InstalledFiles();
        var japanese = Wanted.Select(wanted => Named(wanted.Files, wanted.Family, JapaneseSample)).OfType<SKTypeface>().Take(2).ToList();
        if (japanese.Count == 0 && Any(JapaneseSample, LeastJapaneseBytes) is { } other) japanese.Add(other);
        if (japanese is [var first, var second] && japanese.TrueForAll(HasEvenLatin)) return [new(first, FontUse.Japanese | FontUse.Latin), Alone(second)];

        // Texts are laid out in cells: Latin letters of many widths are taken only where there are no others.
        var main = japanese.FirstOrDefault();
        var even = main != null && HasEvenLatin(main);
        var latin = Named(LatinOnly, "", LatinSample) ?? (main?.ContainsGlyphs(LatinSample) == true ? null : Any(LatinSample, 0));
        if (main == null && latin == null) log.Once("No font was found: no text can be shown.");
        if (latin == null) return main == null ? [] : [Alone(main)];
        var last = new Font(latin, FontUse.Latin | FontUse.Last);
        return main == null ? [last] : [new(main, even ? FontUse.Japanese | FontUse.Latin : FontUse.Japanese), last];

        static Font Alone(SKTypeface face) => new(face, FontUse.Japanese | FontUse.Latin | FontUse.Last);

        SKTypeface? Named(string[] names, string family, string letters) =>
            names.Where(files.ContainsKey).Select(name => Open(files[name], family)).FirstOrDefault(face => face?.ContainsGlyphs(letters) == true);

        // A plain one if there is one.
        SKTypeface? Any(string letters, int leastBytes)
        {
            SKTypeface? found = null;
            foreach (var file in files.Values)
            {
                if (new FileInfo(file) is not { Exists: true } info || info.LinkTarget == null && info.Length < leastBytes) continue;
                if (SKTypeface.FromFile(file) is not { } face) continue;
                var fits = face.ContainsGlyphs(letters);
                if (fits && face is { FontWeight: 400, IsItalic: false }) return face;
                if (fits && found == null) found = face;
                else face.Dispose();
            }
            return found;
        }
    }

    static bool HasEvenLatin(SKTypeface face)
    {
        using var font = new SKFont(face, Font.MetricsSize);
        return face.ContainsGlyphs(LatinSample) && Math.Abs(font.MeasureText("i") - font.MeasureText("W")) < 1;
    }

    /// <summary>A collection holds several faces: the one of the family is taken, else the first.</summary>
    static SKTypeface? Open(string file, string family)
    {
        var first = SKTypeface.FromFile(file);
        if (first == null || first.FamilyName == family || !file.EndsWith(".ttc", StringComparison.OrdinalIgnoreCase)) return first;
        for (var index = 1; SKTypeface.FromFile(file, index) is { } face; index++)
            if (face.FamilyName == family) return face;
        return first;
    }

    static string[] FoldersOfMachine()
    {
        var home = Environment.GetFolderPath(Environment.SpecialFolder.UserProfile);
        return OperatingSystem.IsWindows()
            ? [Environment.GetFolderPath(Environment.SpecialFolder.Fonts),
                Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData), "Microsoft/Windows/Fonts")]
            : ["/usr/share/fonts", "/usr/local/share/fonts", Path.Combine(home, ".local/share/fonts"), Path.Combine(home, ".fonts"),
               "/System/Library/Fonts", "/Library/Fonts", Path.Combine(home, "Library/Fonts")];
    }

    /// <summary>All font files by their names; of two with the same name the one that is found first.</summary>
    Dictionary<string, string> InstalledFiles()
    {
        var files = new Dictionary<string, string>(StringComparer.OrdinalIgnoreCase);
        var read = new HashSet<string>();
        foreach (var folder in folders ?? FoldersOfMachine())
            if (Directory.Exists(folder)) Read(new DirectoryInfo(folder));
        return files;

        // Links may lead back to where they lie: each folder is read once, under its own name.
        void Read(DirectoryInfo folder)
        {
            var own = folder.ResolveLinkTarget(true) as DirectoryInfo ?? folder;
            if (!read.Add(Path.TrimEndingDirectorySeparator(own.FullName))) return;
            foreach (var entry in own.EnumerateFileSystemInfos("*", new EnumerationOptions { IgnoreInaccessible = true }).OrderBy(entry => entry.Name, StringComparer.Ordinal))
                if (entry is DirectoryInfo inner) Read(inner);
                else if (entry.Extension.ToLowerInvariant() is ".ttf" or ".ttc" or ".otf" or ".otc") files.TryAdd(entry.Name, entry.FullName);
        }
    }
}
