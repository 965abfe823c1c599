namespace Hourgate.Content;

/// <summary>One kind of content: what it reads, and how that becomes built files.</summary>
public abstract class Step
{
    public abstract string Name { get; }

    /// <summary>
    /// Every file whose change calls for running the step again, its own code among them
    /// (<see cref="ContentFolders.Code"/>).
    /// </summary>
    public abstract IEnumerable<string> Inputs(ContentFolders folders);

    /// <summary>Reads what others build: runs after them, not beside them.</summary>
    public virtual bool ReadsBuilt => false;

    public abstract void Run(Work work);
}
