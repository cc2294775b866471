namespace Tuppets.Workshops;

public interface IResearchManager
{
    IResearch? GetResearch(string researchId);

    bool IsResearchFinished(string researchId);

    void OpenResearchWindow();
}
