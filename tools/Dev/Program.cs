using Hourgate.Dev;

// ./dev check | shots [name…] | bench [name…]
return args.FirstOrDefault() switch
{
    "shots" => Shots.Run(args[1..]),
    _ => Usage(),
};

static int Usage()
{
    Console.Error.WriteLine("""
        ./dev shots [name…] [--scale 2]   saves pictures of screens and scenes to shots/
        """);
    return 2;
}
