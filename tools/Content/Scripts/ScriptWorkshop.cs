/*
 * Plans and runs the steps that turn script sources into binary files. Plan only yields the steps;
 * the work happens when their actions run with a bench. Build compiles the common script alone or
 * one map's script against it, once for each language, and hands code and line table to Write. The
 * steps are tied to each other by name, through After, and by the files they list as inputs.
 */
using Velmoria.Content.Building;
using Velmoria.Content.Figures;
using Velmoria.Content.Maps;
using Velmoria.Content.Tables;

namespace Velmoria.Content.Scripts;

/// <summary>Builds the event scripts of all maps in both languages, and the table of the characters that they use.</summary>
public sealed class ScriptWorkshop : IWorkshop
{
    const string Common = "scripts/common.script";

    /// <summary>What both files of a map may take together.</summary>
    const int Room = 129_950;

    public IEnumerable<Step> Plan(Source source, Problems problems)
    {
        yield return new Step("characters of scripts", [], ["Scripts/TextFit.cs"], bench => bench.Write("data/sjis.bin", TextFit.ConversionTable()));
        var files = source.Find("scripts", "*.script");
        // Without the common script only the character table is planned, since every map script is
        // assembled against the common code.
        if (!files.Contains(Common)) yield break;
        string[] inputs = [Common, Furniture.File, .. Words.Inputs(source)], places = source.Find("maps", "*.map");
        // Nor do they know how a small thing is drawn, only where its picture lies.
        yield return new Step(SmallThings, [], ["Figures/Finds", "Figures/HeldThings.cs"], bench =>
            bench.Write("work/small-things.txt", System.Text.Encoding.UTF8.GetBytes(string.Join('\n', Finds.Numbers.Concat(HeldThings.Names))))) { CountsByResult = true };
        yield return new Step("common script", inputs, ["Scripts"], bench => Build(bench, null));
        yield return new Step("story", [.. inputs, .. files, .. places, "tables/monsters.txt", "tables/groups.txt", "tables/formations.txt", QuestSteps.File, "tables/locations.txt"], ["Scripts", "Maps/MapSource.cs", "Tables/QuestSteps.cs"], CheckStory);
        // Scripts know of maps only the named places, and how much ground the things on them take up: a tree more or less changes no script.
        foreach (var map in places) yield return new Step(SpotsOf(map), [map, Furniture.File, .. TilesOf(source, map)], ["Maps/MapPlaces.cs", "Maps/MapSource.cs", "Maps/WorldPlan.cs", "Maps/TileSetSource.cs", "Maps/Scenery"], bench => WriteSpots(bench, map)) { CountsByResult = true };
        // Map and script are paired by the text before the first hyphen, so 012-a.map finds
        // 012-b.script but not 12-b.script. A map without a script gets no such step.
        foreach (var map in places)
            if (files.FirstOrDefault(f => f != Common && Number(f) == Number(map)) is { } own)
                yield return new Step($"people of {map}", [map, own, Furniture.File], ["Scripts/WhoCanBeReached.cs", "Scripts/Furniture.cs", "Scripts/ScriptFile.cs", "Maps/MapPlaces.cs", "Maps/Reach.cs", "Maps/MapSource.cs"],
                    bench => WhoCanBeReached.Check(bench, map, own)) { After = [map] };
        // Each script waits for the spots of all maps, not just its own, because warps and parked
        // vehicles name places on other maps.
        foreach (var file in files.Where(f => f != Common))
            yield return new Step(file, [file, .. inputs], ["Scripts", "Maps/MapPlaces.cs"], bench => Build(bench, file)) { After = [.. places.Select(SpotsOf), SmallThings] };
    }

    const string SmallThings = "numbers of small things";

    /// <summary>
    /// "scripts/012-a.script" gives "012". Without a hyphen the whole file name comes back,
    /// extension included, which int.Parse in TilesOf would reject.
    /// </summary>
    static string Number(string file) => Path.GetFileName(file).Split('-')[0];

    /// <summary>
    /// Serves as step name and as entry in After, so both must come from here.
    /// </summary>
    static string SpotsOf(string map) => $"spots of {map}";

    static void WriteSpots(Bench bench, string map)
    {
        // Complaints about the map go into a list that is dropped, so this step reports none of
        // them.
        var source = MapSource.Read(bench.Source, map, new Problems());
        var furniture = Furniture.Names(bench.Source).SelectMany(source.Unnamed);
        var places = source.Spots.Values.Concat(furniture).Select(spot => $"{spot} {MapPlaces.Whole(bench.Source, source.Number, spot)}");
        bench.Write("work/spots.txt", System.Text.Encoding.UTF8.GetBytes(string.Join('\n', places.Prepend($"{source.Number}"))));
    }

    static string[] TilesOf(Source source, string map) => TileSetSource.FileOf(source, int.Parse(Number(map))) is { } file ? TileSetSource.Parts(source, file) : [];

    static void CheckStory(Bench bench) =>
        bench.Write("look/gaps.txt", System.Text.Encoding.UTF8.GetBytes(new StoryCheck(bench.Source, new Words(bench.Source, new Problems()), bench.Problems).Run()));

    static void Build(Bench bench, string? file)
    {
        void Report(Line? line, string text) => bench.Problems.Add(line?.File ?? file ?? Common, line?.Number ?? 0, text);
        var words = new Words(bench.Source, bench.Problems);
        var commonLines = ScriptFile.Read(bench.Source, Common, bench.Problems);
        var macros = commonLines.Where(l => l.Words[0] == "macro").ToDictionary(l => l.Words[1]);
        foreach (var japanese in new[] { true, false })
        {
            // Common code is assembled anew for every map, since the map's labels and the size
            // check need it. Its problems are reported only when it is built alone, or each map
            // would repeat them.
            var common = new Assembler(file == null ? Report : (_, _) => { });
            new CommonScript(bench.Source, words, file == null ? Report : (_, _) => { }, macros).Compile(commonLines, common, japanese);
            var commonBytes = common.Finish();
            if (file == null)
            {
                Write(bench, japanese, 0, common, commonBytes);
                continue;
            }
            var code = new Assembler(Report, common);
            var lines = ScriptFile.Read(bench.Source, file, bench.Problems);
            // ScriptFile.Read has already reported the empty file; nothing is written for either
            // language.
            if (lines.Count == 0) return;
            var known = new Dictionary<string, Line>(macros);
            // A map's macro replaces a common one of the same name, for this map only.
            foreach (var macro in lines.Where(l => l.Words is ["macro", _, ..])) known[macro.Words[1]] = macro;
            var map = new MapScript(bench.Source, words, Report, known);
            map.Compile(lines, code, japanese);
            var bytes = code.Finish();
            foreach (var label in code.Undefined(common)) Report(null, $"the label {label} is not defined");
            // If the common code takes 30,000 bytes, 99,950 are left for the map. Too large a
            // script is reported but still written.
            if (commonBytes.Length + bytes.Length > Room) Report(null, $"takes {bytes.Length:N0} bytes; {Room - commonBytes.Length:N0} fit");
            // Number 0 belongs to the common script, so map 12 is written as 013: mstr_013 in
            // Japanese, emstr_013 in English.
            if (map.Number >= 0) Write(bench, japanese, map.Number + 1, code, bytes);
        }
    }

    static void Write(Bench bench, bool japanese, int number, Assembler code, byte[] bytes)
    {
        var name = $"data/{(japanese ? "" : "e")}mstr_{number:D3}";
        bench.Write(name + ".bin", bytes);
        bench.Write(name + "_lines.bin", code.Lines());
    }
}
