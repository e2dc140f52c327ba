/*
 * Holds the builder's idea of the ground, Footing over BuiltGround, against what the game itself
 * answers. Load brings a map into a FieldWorld and Step then moves the leader by one cell, so Load
 * must come before Step and before the map data is read. The other tests compare the flight
 * tables, search for a way from each landing place to its ship, and compare two sheets of the
 * first world tile by tile.
 */
using Velmoria.Content.Building;
using Velmoria.Content.DeadEnds;
using Velmoria.Content.Maps;

namespace Velmoria.Tests.Field.Map;

/// <summary>The builder judges ways without the game: it has to know the same ground.</summary>
public sealed class GroundTests
{
    [Fact]
    public void The_builder_knows_where_one_can_walk_climb_jump_and_ride_on_every_map()
    {
        using var world = new FieldWorld(".");
        var (system, app) = (world.S, world.App);
        world.Leader(0, 0);
        var source = new Source(Folders.Repository);
        var wrong = new List<string>();
        foreach (var file in MapSource.Files(source))
        {
            var map = MapSource.Read(source, file, new Problems());
            Load(world, map.Number);
            // Maps below 4 get -1, which switches belts off for every cell. Otherwise [0] is the
            // first belt tile and [2] goes to map_ptn_no_get as its last argument.
            var belts = map.Number < 4 ? [-1] : system.MyukaTbl[system.gctrl_map_png_idx_get(app)];
            var ground = new Footing(new BuiltGround(source, Game.Content, map.Number));
            var ways = ground.OneWays.ToHashSet();
            Assert.Equal((app.map_size_x, app.map_size_y), (ground.Width, ground.Cells / ground.Width));
            for (var cell = 0; cell < ground.Cells; cell++)
            {
                var (x, y) = (cell % ground.Width, cell / ground.Width);
                var code = system.map_data_get(app, x, y);
                // Open means below atrWlk[1] and outside the span from atrWlk[21] to atrWlk[3].
                // Step blocks on the exact opposite, and the two must stay so.
                var open = code < app.atrWlk[1] && (code < app.atrWlk[21] || code > app.atrWlk[3]);
                if (open != ground.IsOpen(cell)) wrong.Add($"{map.Title} {x},{y}: open is {ground.IsOpen(cell)}");
                if (!open) continue;
                // Asks at the middle of the cell, in pixels. Four tiles in a row stand for the
                // four ways: with belts[0] at 40, tile 42 gives belt 2, and Leads must then refuse
                // ways 0, 1 and 3.
                var belt = belts[0] < 0 ? -1 : system.map_ptn_no_get(app, 60 * x + 30, 60 * y + 30, belts[2]) - belts[0];
                for (var way = 0; way < 4; way++)
                {
                    if (belt is >= 0 and < 4 && belt != way)
                    {
                        if (ground.Leads(cell, way)) wrong.Add($"{map.Title} {x},{y} {way}: a belt carries one {belt}");
                        continue;
                    }
                    if (ground.Beyond(cell, way) is not (>= 0 and var next)) continue;
                    var (walks, lands) = Step(world, x, y, way);
                    if (walks != (ground.Leads(cell, way) && ground.IsOpen(next))) wrong.Add($"{map.Title} {x},{y} {way}: walks is {!walks}");
                    // Reads as (lands >= 0) != Any(...): a landing in cell 57 needs a one-way
                    // entry from this cell to 57.
                    if (lands >= 0 != ways.Any(w => w.From == cell && w.To == lands)) wrong.Add($"{map.Title} {x},{y} {way}: lands on {lands}");
                }
            }
        }
        Assert.True(wrong.Count == 0, $"{wrong.Count}: {string.Join("; ", wrong.GroupBy(w => string.Join(" ", w.Split(" ")[..2])).Select(g => $"{g.Count()} {string.Join(", ", g.Take(9))}"))}");
    }

    [Fact]
    public void The_builder_knows_where_a_Flight_Feather_leads_and_where_the_ship_waits_then()
    {
        using var game = new Game();
        var system = game.System;
        const int firstTown = 4;
        (int, int) cell(short[] at) => (at[0], at[1]);
        // The builder counts places from 4 on, so town 0 of the game's table is place 4.
        Assert.Equal(system.mini_map_town_point.Select(world => world.Select(town => (firstTown + town, cell(system.map_jump_pos_tbl[town]), cell(system.ship_jump_pos_tbl[town])))), Travel.Flights);
    }

    [Fact]
    public void After_a_flight_the_ship_lies_on_the_open_sea_and_hardly_further_than_the_nearest_shore()
    {
        const int further = 10, niveriaHasNoShip = 1;
        var source = new Source(Folders.Repository);
        for (var world = 0; world < Travel.Worlds; world++)
        {
            if (world == niveriaHasNoShip) continue;
            var ground = new Footing(new BuiltGround(source, Game.Content, world));
            var sea = ground.FindSea();
            foreach (var (place, party, ship) in Travel.Flights[world])
            {
                var (berth, start, nearest) = (ship.Y * ground.Width + ship.X, party.Y * ground.Width + party.X, -1);
                Assert.Contains(berth, sea);
                var steps = new Dictionary<int, int> { [start] = 0 };
                // Searches breadth first, so the first sea cell met is the nearest. Sea cells get
                // a step count but are not searched further: the ship must lie right beside ground
                // that the party can reach on foot. With the sea 6 steps off, the berth may be at
                // most 16 away.
                var open = new Queue<int>([start]);
                while (open.TryDequeue(out var cell) && !steps.ContainsKey(berth))
                    for (var way = 0; way < 4; way++)
                        if (ground.Beyond(cell, way) is >= 0 and var next && (sea.Contains(next) || ground.IsOpen(next) && ground.Leads(cell, way)) && steps.TryAdd(next, steps[cell] + 1))
                            if (!sea.Contains(next)) open.Enqueue(next);
                            else if (nearest < 0) nearest = steps[next];
                Assert.True(steps.TryGetValue(berth, out var far) && far <= nearest + further, $"place {place}: {far} steps to the ship, {nearest} to the sea");
            }
        }
    }

    /// <summary>
    /// The map number is set before the loaders run, and the screen limits come last because they
    /// are worked out from the map's size: 20 cells make 1200 pixels.
    /// </summary>
    static void Load(FieldWorld world, int map)
    {
        var (system, app) = (world.S, world.App);
        app.scr_hensu[gameSystem.SV_MAP_NO] = (short)map;
        system.gctrl_map_png_set(app, map, 0);
        system.gctrl_map_ptn_tbl_get(app, map, 0);
        system.map_ex_ptn_tbl_get(app, map, 0);
        system.gctrl_map_height_get(app, map, 0);
        (app.scr_max_x, app.scr_max_y) = (app.v2_scr_max_x[0], app.v2_scr_max_y[0]) = (60 * app.map_size_x, 60 * app.map_size_y);
    }

    /// <summary>Takes the leader a cell on: whether he walks there, or where he lands who jumps; -1 for nowhere.</summary>
    static (bool Walks, int Lands) Step(FieldWorld world, int x, int y, int way)
    {
        var (system, app) = (world.S, world.App);
        var (dx, dy) = MapChecks.Steps[way];
        (app.gchr_x[0], app.gchr_y[0]) = (app.gchr_object_x[0], app.gchr_object_y[0]) = ((short)(60 * x), (short)(60 * y));
        system.chr_height_set(app, 0);
        // Goes in quarters of a cell and moves the leader along after each, so that an obstacle
        // before the far end is met too.
        for (var far = 15; far <= 60; far += 15)
        {
            var met = system.mov_hit_chk(app, 0, 60 * x + far * dx, 60 * y + far * dy, way, 0);
            // Blocked, and a jump check below 1 means no landing either. Otherwise the landing
            // pixels become a cell number: x 180 and y 120 on a map 20 cells wide give 2 * 20 + 3
            // = 43.
            if (met >= app.atrWlk[1] || met >= app.atrWlk[21] && met <= app.atrWlk[3])
                return (false, system.ply_jump_chk_sub(app, 60 * x + far * dx, 60 * y + far * dy, way, 0) < 1 ? -1 : app.ply_act_mov_pos[3] / 60 * app.map_size_x + app.ply_act_mov_pos[2] / 60);
            (app.gchr_x[0], app.gchr_y[0]) = (app.gchr_object_x[0], app.gchr_object_y[0]) = ((short)(60 * x + far * dx), (short)(60 * y + far * dy));
        }
        return (true, -1);
    }

    /// <summary>While the leaves fall, the first world has another sheet: the same tiles, but for the crown of its tree.</summary>
    [Fact]
    public void The_bare_World_Tree_takes_the_place_of_the_green_one()
    {
        using var green = SkiaSharp.SKBitmap.Decode(Path.Combine(Game.Content, "textures", "w_map_k_png.png"));
        using var bare = SkiaSharp.SKBitmap.Decode(Path.Combine(Game.Content, "textures", "w_map_bare_k_png.png"));
        Assert.Equal((green.Width, green.Height), (bare.Width, bare.Height));
        const int tile = 60, crown = 9 * 8;
        var other = Enumerable.Range(0, green.Width / tile * (green.Height / tile)).Count(i =>
        {
            int left = i % (green.Width / tile) * tile, top = i / (green.Width / tile) * tile;
            return Enumerable.Range(0, tile * tile).Any(p => green.GetPixel(left + p % tile, top + p / tile) != bare.GetPixel(left + p % tile, top + p / tile));
        });
        // At least 20 changed tiles prove that the crown is another one, at most 72 that the rest
        // of the sheet stayed the same.
        Assert.InRange(other, 20, crown);
    }
}
