@echo off
rem Builds what has changed and starts the game.
setlocal
set "program=%~dp0src\Game\bin\Release\net10.0\Encore.exe"
set "errors=%TEMP%\encore-build.txt"
rem Gives a network folder a letter, without which nothing can be built there.
pushd "%~dp0"
set problem=Please unpack the whole archive first.
if not exist src\Game goto failed

set DOTNET_NOLOGO=1
set DOTNET_CLI_TELEMETRY_OPTOUT=1
set DOTNET_GENERATE_ASPNET_CERTIFICATE=false
set DOTNET_SKIP_WORKLOAD_INTEGRITY_CHECK=1
set DOTNET_CLI_UI_LANGUAGE=en
rem Some makers preset it on their computers, and builds would go by it.
set Platform=

rem This window may be older than .NET, or know another one first.
set problem=Please install the .NET SDK 10.
dotnet --version >nul 2>nul
if not %errorlevel% == 0 set "PATH=%ProgramFiles%\dotnet;%PATH%"
dotnet --version >nul 2>nul
if not %errorlevel% == 0 set "PATH=%LocalAppData%\Microsoft\dotnet;%PATH%"
dotnet --version >nul 2>nul
if not %errorlevel% == 0 goto failed
rem The game runs with the one that builds it.
for %%d in (dotnet.exe) do set "DOTNET_ROOT=%%~dp$PATH:d"
set DOTNET_ROOT_X64=
set DOTNET_ROOT_ARM64=

set problem=
if exist "%program%" (
    echo Encore starts in a moment. What has changed is built first.
) else (
    echo The first start builds the game with its pictures and music. That takes a few minutes, once.
    rem Players need no compiler beside the game.
    set MSBUILDDISABLENODEREUSE=1
    set UseSharedCompilation=false
)
rem Whoever starts a second game meanwhile can't open the file of errors, and waits for the first one's build.
set waits=
rem A cleaner may have taken the folder away.
mkdir "%TEMP%" 2>nul
:begin
set code=
2>nul (call :build 2>"%errors%")
if "%code%" == "0" goto built
if defined code goto unbuilt
if not exist "%errors%" set problem=Temporary files can't be written to "%TEMP%". Please set TEMP to another folder.
if defined problem goto failed
if not defined waits echo Another start is building the game. This one goes on when that is done.
set waits=1
ping -n 2 127.0.0.1 >nul
goto begin

:built
popd
start "" "%program%" %*
exit /b

:build
set code=1
if exist artifacts\content\bundles\version.json goto game
dotnet build src\AssetBuilder -c Release -v quiet -nologo -clp:ErrorsOnly >&2
if not %errorlevel% == 0 exit /b
echo Now the pictures and music.
rem The remaining packages come while this draws. Whether all came, the build tells.
dotnet restore src\Game -m:1 >nul 2>nul | dotnet src\AssetBuilder\bin\Release\net10.0\AssetBuilder.dll build --out artifacts\content
if not %errorlevel% == 0 exit /b
echo Now the game itself.
:game
dotnet build src\Game -c Release -v quiet -nologo -clp:ErrorsOnly >&2
set code=%errorlevel%
exit /b

:unbuilt
if exist "%program%" set problem=If a game or a server from this folder is still open, close it and start again.
findstr /c:"error CS" "%errors%" >nul
if not errorlevel 1 if not exist .git set problem=If a newer version was unpacked over an older one, unpack it into an empty folder. Your own dancers lie elsewhere; files named encore.db* here are your friends': keep them. README.md says where they belong.
findstr /c:"error NU" /c:"NuGet.targets" "%errors%" >nul
if errorlevel 1 (type "%errors%") else set problem=Packages could not be fetched. Please look at the internet connection, the date, 2 GB of room on the disk, and "dotnet nuget list source".
:failed
if defined problem echo %problem%
reg query HKLM\SYSTEM\CurrentControlSet\Control\CI\Policy /v VerifiedAndReputablePolicyState 2>nul | findstr 0x1 >nul
if not errorlevel 1 echo Smart App Control is on. It lets nobody run what they have built themselves.
popd
pause
exit /b 1
