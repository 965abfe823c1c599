using Hourgate.Dev;

// ./dev check | play | shots [name…] | bench [name…]
try
{
    return args.FirstOrDefault() switch
    {
        "check" => Checks.Run(),
        "play" => Playthrough.Run(),
        "bench" => Benches.Run(args[1..]),
        "shots" => Shots.Run(args[1..]),
        "serve" => ServerProcess.Serve(args[1]), // for a bench that kills it
        "title" => WindowBench.OpenTitle(), // for the bench of later starts
        _ => Usage(),
    };
}
catch (UsageException e)
{
    Console.Error.WriteLine(e.Message);
    return 2;
}

static int Usage()
{
    Console.Error.WriteLine("""
        ./dev check                       lists every mistake in content and layouts
        ./dev play                        plays the game's first minutes in its window, unseen
        ./dev bench [name…]               measures, and compares with the goals
        ./dev shots [name…] [--scale 2]   saves pictures of screens and scenes to shots/
        """);
    return 2;
}
