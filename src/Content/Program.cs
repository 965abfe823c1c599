using Hourgate.Content;

// Turns content/ into what the client loads: Hourgate.Content <content folder> <built folder>
if (args.Length != 2)
{
    Console.Error.WriteLine("Hourgate.Content <content folder> <built folder>");
    return 2;
}
// Errors in the content don't fail the run: the game still starts, and ./dev check lists them.
foreach (var problem in new ContentBuild(new ContentFolders(args[0], args[1]), Steps.All).Run()) Console.WriteLine(problem);
return 0;
